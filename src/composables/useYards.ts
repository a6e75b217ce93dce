import { sharedList } from './sharedList'
import { query_warehouse_address } from '@/commands/registry'

/** The user's own yards. */
export const useYards = sharedList(() => query_warehouse_address(), '暂无料场，可在“我的”-“我的仓库”中新增')
