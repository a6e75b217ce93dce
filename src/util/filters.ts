// Every template can call these, so they are in the app's first load: no decimal library here.
import { weightCfg } from './weightCfg'

/** A number as server records and input fields hold it. */
export type NumberLike = number | string | null | undefined

export const formatMoney = (value?: NumberLike): string => parseFloat(String(value || 0)).toFixed(2)

export function formatWeightFun<T extends NumberLike>(value: T): T | string {
  const weight = Number(value)
  const unreadable = value === '' || value === null || Number.isNaN(weight)
  return unreadable ? value : weight.toFixed(weightCfg.globalWeightData || 4)
}

export const formatWeight = (value?: NumberLike): string => String(formatWeightFun(value || '0.0000'))

/** Puts the thousands commas into the whole part and changes no digit. */
export const numToThs = (value?: NumberLike): string =>
  String(value ?? '')
    .replace(/\.$/, '')
    .replace(/^[^.]+/, (whole) => whole.replace(/\d(?=(\d{3})+$)/g, '$&,'))
