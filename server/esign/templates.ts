// The templates that contracts are made with.
import { CONTRACT_TEMPLATE_TYPE_ENUM as KIND } from '../../src/util/codeTables'

/**
 * The kind is what a contract asks for; several templates may share one, and templateFor then
 * chooses.
 */
interface Template {
  id: number
  kind: number
  name: string
  /** None for the platform's own. */
  companyId: number | null
}

/**
 * The order matters: templateFor takes the last match, so a company's own template has to stand
 * after the platform's of the same kind.
 */
const templates: Template[] = [
  { id: 3101, kind: KIND.purchaseContractTemplate, name: '废钢采购合同', companyId: null },
  { id: 3102, kind: KIND.saleContractTemplate, name: '废钢销售合同', companyId: null },
  { id: 3120, kind: KIND.billwayContractTemplate, name: '公路运输合同', companyId: null },
  { id: 3123, kind: KIND.auctionContractTemplate, name: '委托拍卖合同', companyId: null },
  { id: 3130, kind: KIND.invoiceTemplate, name: '同意反向开票协议', companyId: null },
  { id: 3202, kind: KIND.saleContractTemplate, name: '瑞丰废钢销售合同（2026版）', companyId: 102 },
]

const isFor = (template: Template, companyId: number | null): boolean => template.companyId === null || template.companyId === companyId

/**
 * An empty kind equals no number, so it gives an empty list. For the sale kind, company 102 gets
 * 3102 and 3202, and others only 3102.
 */
export const templatesFor = (kind: number | '', companyId: number | null): Template[] => templates.filter((template) => template.kind === kind && isFor(template, companyId))

/** A company's own template goes before the platform's. */
export const templateFor = (kind: number | '', companyId: number | null): Template | undefined => templatesFor(kind, companyId).at(-1)

/**
 * Knowing the id is not enough: another company's template is undefined here, just like an id that
 * does not exist.
 */
export const findTemplate = (id: number, companyId: number | null): Template | undefined => templates.find((template) => template.id === id && isFor(template, companyId))
