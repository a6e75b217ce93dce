// A company's yards.
import type { WarehouseAddress } from '@/commands/registryRecords'
import { pageKey } from '@/shell/stack'
import { timestampToString } from '@/util/dates'
import { fact, type Fact } from '@/util/facts'

export const yardToChange = pageKey<WarehouseAddress>('yard to change')

/** What is entered of one. */
export const yardCard = (yard: WarehouseAddress): Fact[] => [
  fact('名称：', yard.name),
  fact('所在地：', yard.location),
  fact('详细地址：', yard.address),
]

export const yardFacts = (yard: WarehouseAddress): Fact[] => [
  ...yardCard(yard),
  fact('加入时间：', timestampToString(yard.createTime)),
  fact('操作人：', yard.updateName),
]

/** A yard that weighs without staff is known there by its name, too. */
export const weighsAlone = ({ openWrzs }: Pick<WarehouseAddress, 'openWrzs'>): boolean => openWrzs === 1

export const whyYardStays = (yard: WarehouseAddress): string => (weighsAlone(yard) ? '仓库已对接无人值守系统，不支持删除' : '')
