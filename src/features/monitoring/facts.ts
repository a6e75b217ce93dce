import { suiTanWatchTypes } from './tables'
import type { MonitorBillVehicle } from '@/commands/monitoringRecords'
import { vehicleColours } from '@/util/codeTables'
import { codeFact, fact, type Fact } from '@/util/facts'

interface Plated {
  vehicleNo: string
  vehicleColor: string | null
}

export const plate = ({ vehicleNo }: Plated): Fact => fact('车牌号：', vehicleNo)
export const plateColourFact = ({ vehicleColor }: Plated): Fact => codeFact('车牌颜色：', vehicleColor, vehicleColours)

export const watchFacts = ({ suiTanWatch, suiTanWatchType }: MonitorBillVehicle): Fact[] => [
  fact('在途监控：', suiTanWatch),
  codeFact('已监控账户：', suiTanWatchType, suiTanWatchTypes),
]
