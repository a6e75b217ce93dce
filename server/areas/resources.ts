import { ROLE_TYPE_LABEL_MAP, ROLE_TYPE_OPTIONS_ALL } from '../../src/util/companyRole'
import type { MallSearch, ResourceSearch } from '../../src/commands/marketRecords'
import type { ShopRecord } from '../../src/commands/shopRecords'
import { companies, type Company } from '../accounts'
import { Refusal, type Handlers } from '../handler'
import { agreementOf, cartLines, findResource, isOnMarket, isOwn, nextId, resources, type Resource } from '../trade'

const has = (text: string, part: string | undefined) => text.includes(part?.trim() ?? '')

function search(filter: ResourceSearch | MallSearch): Resource[] {
  const { type, breedList = [], deliveryCityList = [], companyName, nameAndSpec, breed, minPrice, maxPrice, priceSort } = filter
  const found = resources.filter((record) => {
    const place = String(record.deliveryCity ?? record.transportCity)
    const price = Number(record.price)
    return (
      isOnMarket(record) &&
      record.type === type &&
      (!breedList.length || breedList.includes(record.breed)) &&
      (!deliveryCityList.length || deliveryCityList.some((city) => place.includes(city))) &&
      has(record.companyName, companyName) &&
      has(`${record.breed} ${record.spec}`, nameAndSpec) &&
      has(record.breed, breed) &&
      price >= Number(minPrice || 0) &&
      price <= Number(maxPrice || Infinity)
    )
  })
  if (!priceSort) return found
  const direction = priceSort === '1' ? 1 : -1
  return found.toSorted((a, b) => (Number(a.price) - Number(b.price)) * direction)
}

function pageOf<Row>(rows: Row[], pageNo = 1, pageSize = 10): { rows: Row[]; isLastPage: boolean } {
  const end = pageNo * pageSize
  return { rows: rows.slice(end - pageSize, end), isLastPage: end >= rows.length }
}

const roleOf = ({ roleType }: Company): number =>
  ROLE_TYPE_OPTIONS_ALL.find(({ label }) => label === roleType)?.value ??
  ROLE_TYPE_LABEL_MAP[roleType as keyof typeof ROLE_TYPE_LABEL_MAP]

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
  hot_resource_list(filter) {
    const { rows, isLastPage } = pageOf(search(filter), filter.pageNo, filter.pageSize)
    return { list: rows.map((record) => ({ ...record, taxRate: record.taxRate / 100 })), isLastPage }
  },

  resource_mall_list(filter) {
    const { rows, isLastPage } = pageOf(search(filter), filter.currentPage, filter.numPerPage)
    return { data: rows, isLastPage }
  },

  resource_detail: ({ id }) => findResource(id),

  shop_info_page({ companyName, currentPage, numPerPage }) {
    const found = shops.filter((shop) => has(shop.companyName, companyName))
    const { rows, isLastPage } = pageOf(found, currentPage, numPerPage)
    return { list: rows, isLastPage }
  },

  query_shop_recommend: () => shops.slice(0, 8),

  shopping_cart_add({ id }, member) {
    const resource = findResource(id)
    if (!isOnMarket(resource)) throw new Refusal('该资源已下架')
    if (isOwn(resource, member)) throw new Refusal('不能购买自己的资源')
    const { userId } = member
    if (!cartLines.some((line) => line.userId === userId && line.resourceId === resource.id)) {
      cartLines.push({ id: nextId(), userId, resourceId: resource.id })
    }
    return null
  },

  shopping_cart_num: (_, { userId }) => cartLines.filter((line) => line.userId === userId).length,

  check_reverse_invoice: ({ companyId }, { userId }) => agreementOf(userId, companyId),
}
