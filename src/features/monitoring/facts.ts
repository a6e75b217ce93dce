import { suiTanWatchTypes } from './tables'
import type { MonitorBillVehicle } from '@/commands/monitoringRecords'
import { vehicleColours } from '@/util/codeTables'
import { fact, type Fact } from '@/util/facts'
import { getLabelName } from '@/util/lookup'

interface Plated {
  vehicleNo: string
  vehicleColor: string | null
}

export const plate = ({ vehicleNo }: Plated): Fact => fact('车牌号：', vehicleNo)
export const plateColour = ({ vehicleColor }: Plated): Fact => fact('车牌颜色：', getLabelName(vehicleColor, vehicleColours))

export const watchFacts = ({ suiTanWatch, suiTanWatchType }: MonitorBillVehicle): Fact[] => [
  fact('在途监控：', suiTanWatch),
  fact('已监控账户：', getLabelName(suiTanWatchType, suiTanWatchTypes)),
]
