/*
 * Binds two template requests to their server names, without type arguments.
 */
import { command } from './client'

export const getPreviewDetail = command('preview_detail')
export const queryMemberModelList = command('templateManage_queryMemberModelList')
