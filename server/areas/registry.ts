import type { WarehouseAddress } from '../../src/commands/registryRecords'
import type { Handlers } from '../handler'

interface Yard extends WarehouseAddress {
  companyId: number
}

const seeds: [companyId: number, name: string, region: [province: string, city: string, area: string], code: string, street: string, by: string][] = [
  [101, '恒澄熔炼车间', ['江苏省', '苏州市', '吴中区'], '320506', '临澄路8号', '周建国'],
  [101, '恒澄胥口堆场', ['江苏省', '苏州市', '吴中区'], '320506', '胥口镇茅澄路215号3号门', '钱小敏'],
  [101, '恒澄太仓码头', ['江苏省', '苏州市', '太仓市'], '320585', '浮桥镇沿江澄港路1号', '周建国'],
  [102, '瑞丰汾湖料场', ['江苏省', '苏州市', '吴江区'], '320509', '汾湖大道188号', '沈丽华'],
  [102, '瑞丰武进料场', ['江苏省', '常州市', '武进区'], '320412', '湖塘镇鸣澄路9号', '沈丽华'],
  [103, '老周料场', ['江苏省', '常州市', '金坛区'], '320413', '尧塘镇兴澄街51号', '周长根'],
]

const yards: Yard[] = seeds.map(([companyId, name, region, addressCode, street, updateName], index) => ({
  id: 701 + index,
  companyId,
  name,
  province: region[0],
  city: region[1],
  area: region[2],
  addressCode,
  location: region.join(''),
  address: region.join('') + street,
  openWrzs: index === 0 ? 1 : 0,
  updateName,
  createTime: Date.UTC(2025, index, 12, 1),
}))

export const handlers: Handlers = {
  query_warehouse_address(asked, user) {
    const companyId = asked?.companyId ?? user.companyId
    return yards.filter((yard) => yard.companyId === companyId)
  },
}
