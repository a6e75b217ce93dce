import { sharedList } from './sharedList'
import { query_warehouse_address } from '@/commands/registry'

/** The user's own yards. */
export const useYards = sharedList(() => query_warehouse_address())
