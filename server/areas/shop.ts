import type { ShopRecord } from '../../src/commands/shopRecords'
import { companies, roleOf } from '../accounts'
import type { Handlers } from '../handler'
import { pageOf } from '../records'

const scopes = ['重废、剪切料、破碎料收购', '厂矿废钢回收、加工、配送', '', '9.6米、13米高栏，沿江短驳', '废旧物资网络拍卖', '电炉炼钢，常年收重废']

const shops: ShopRecord[] = companies.map((company, index) => ({
  id: company.shopId!,
  companyId: company.id,
  companyName: company.name,
  businessScope: scopes[index % scopes.length] || null,
  attachment: index === 2 ? null : { id: 2900 + index, name: '店铺.svg', path: `/img/shop-${index}.svg` },
  roleType: roleOf(company),
}))

export const handlers: Handlers = {
  shop_info_page: ({ companyName = '', ...page }) =>
    pageOf(
      shops.filter((shop) => shop.companyName.includes(companyName.trim())),
      page,
    ),

  query_shop_recommend: () => shops.slice(0, 8),
}
