/*
 * Pairs the labels of monitoring and invoice choices with their codes, each as an option list.
 */
import type { SubType } from '@/commands/monitoringRecords'
import { optionList } from '@/util/lookup'

/** Who has a vehicle of a waybill monitored. */
export const suiTanWatchTypes = optionList(['未监控', 0], ['需求方', 1], ['物流方', 2], ['需求方&物流方', 3])

export const subTypeList = optionList<SubType>(['包车订阅', 0], ['按单计价', 1])

export const invoiceStatusList = optionList(['未开票', 0], ['开票中', 1], ['已开票', 2])

/**
 * Builds 1年 to 5年, each label carrying its plain number as value.
 */
export const terms = optionList(...[1, 2, 3, 4, 5].map((years): [string, number] => [`${years}年`, years]))
