import { command } from './client'
import type { Article } from './records'

export const query_article_detail = command<{ id: number }, Article | null>('query_article_detail')
