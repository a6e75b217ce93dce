// Who trades on the market, and from which yard.
import { companies } from './accounts'

/**
 * A person, the company behind him if there is one, and a single yard, flattened into one row.
 */
export interface Trader {
  userId: number
  /**
   * Null for someone who trades as a natural person.
   */
  companyId: number | null
  companyName: string
  shopId: number | null
  contacts: string
  phone: string | null
  taxRate: number
  yard: string
  place: string
}

function trader(userId: number, companyId: number | null, contacts: string, phone: string | null, yard: string, place: string): Trader {
  // Without a matching company the contact's name stands in for the company name, the shop is null
  // and the tax rate is 1, as for user 7. A company's own rate of 0 would be kept, because ??
  // replaces only null and undefined.
  const company = companies.find(({ id }) => id === companyId)
  return {
    userId,
    companyId,
    companyName: company?.name ?? contacts,
    shopId: company?.shopId ?? null,
    contacts,
    phone,
    taxRate: company?.taxRate ?? 1,
    yard,
    place,
  }
}

/**
 * One row per yard, so users 2 and 1080 appear twice. As const makes it a tuple, whose positions
 * the compiler knows.
 */
export const sellers = [
  trader(2, 102, '沈丽华', '13800000002', '瑞丰汾湖料场', '江苏省苏州市吴江区汾湖大道188号'),
  trader(1070, 107, '徐志强', '13800001070', '运河边一号料场', '江苏省苏州市相城区澄运路36号'),
  trader(7, null, '王阿根', '13800000007', '王阿根自家场地', '江苏省苏州市太仓市浏澄村12组'),
  trader(2, 102, '沈丽华', '13800000002', '瑞丰武进料场', '江苏省常州市武进区湖塘镇鸣澄路9号'),
  trader(3, 103, '周长根', '13800000003', '老周料场', '江苏省常州市金坛区尧塘镇兴澄街51号'),
  trader(1080, 108, '高树林', '13800001080', '冀澄丰南堆场', '河北省唐山市丰南区沿澄公路210号'),
  trader(1080, 108, '高树林', '13800001080', '冀澄曹妃甸码头', '河北省唐山市曹妃甸区通澄路5号'),
  trader(1090, 109, '韩雪梅', '13800001090', '滹北正定料场', '河北省石家庄市正定县北澄大街77号'),
  trader(1100, 110, '郭永胜', '13800001100', '磁源料场', '河北省邯郸市磁县磁澄路18号'),
  trader(1110, 111, '孟海波', '13800001110', '渤堤拆船码头', '河北省沧州市黄骅市港澄路3号'),
  trader(1120, 112, '赵有田', '13800001120', '老赵头加工厂', '河北省保定市清苑区澄阳村西口'),
  trader(1130, 113, '冯秀云', null, '永澄霸州料场', '河北省廊坊市霸州市胜澄路62号'),
] as const

/**
 * Users 1070 and 1090 are sellers as well, with the same yard in both lists.
 */
export const buyers = [
  trader(1, 101, '周建国', '13800000001', '恒澄熔炼车间', '江苏省苏州市吴中区临澄路8号'),
  trader(1060, 106, '吴启明', '13800001060', '沙澄废钢码头', '江苏省苏州市张家港市锦澄镇钢厂路1号'),
  trader(1070, 107, '徐志强', '13800001070', '运河边一号料场', '江苏省苏州市相城区澄运路36号'),
  trader(1140, 114, '冉卫东', '13800001140', '滦澄废钢验收场', '河北省唐山市滦州市澄钢大道100号'),
  trader(1090, 109, '韩雪梅', '13800001090', '滹北正定料场', '河北省石家庄市正定县北澄大街77号'),
] as const

/**
 * The first match wins, buyers before sellers, so user 2 gets the first of two yards. The id must
 * be in one of the lists: for an unknown one the result is undefined, whatever the type says.
 */
export const traderOf = (userId: number): Trader => [...buyers, ...sellers].find((trader) => trader.userId === userId)!
