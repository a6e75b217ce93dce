// The register of screens. A page is its title: null for a page that draws its own top, a record where more deviates from
// the usual window. Paths are the server's too (messages and notices name them), odd spellings included.
import { idFrom } from '../util/ids'
import { BUYER, PURCHASE, SALE, SELLER } from '../util/statuses'

/**
 * The full form of a table entry. `pageWindow` turns the two short forms, a string and null, into
 * it, so the rest of the app meets only this shape. Only `title` is required.
 */
interface PageWindow {
  /**
   * Null and '' differ here: '' is a title without text, null is no title at all. `createPage`
   * takes `title ?? ''`, so in the title of an open page both have become '' and only this field
   * still tells them apart.
   */
  title: string | null
  /** px */
  titleSize?: number
  pullDown?: boolean
  /** Icons by name, texts as they read. */
  buttons?: readonly TitleButton[]
  lightStatusBar?: boolean
  /** What it sends is about a record that only the page before shows, or would be filled from somebody else's: a link brings it none. */
  needsOpener?: boolean
  /** All that an address may bring to it, and how each text of that is read. A page that takes nothing says nothing. */
  query?: Readers
}

/**
 * Turns the raw text of one query parameter into the value that the page works with. The result is
 * `unknown` because readers differ: `number` gives a number, `yes` a boolean, a `oneOf` reader one
 * of its codes or undefined. The exact type is not lost, since `pages` keeps it for each reader
 * and `QueryOf` takes it from there.
 */
type Reader = (text: string) => unknown
/**
 * The key is the parameter's name as it stands in the address. `QueryOf` uses the same key, so
 * renaming one here also changes what callers have to write.
 */
type Readers = Readonly<Record<string, Reader>>

/**
 * A closed list, so that a misspelt button in the table fails to compile. The handlers in
 * `OpenPage.titleButton` get an index and not one of these texts, so the order within an entry's
 * `buttons` counts.
 */
type TitleButton = 'icon:filter' | 'icon:add' | '编辑' | '批量删除' | '清空失效资源'

/**
 * Without `as const` this would be a string[], which `buttons` does not accept. Many entries share
 * this one array; being readonly, it can't be altered through one of them for all.
 */
const filter = ['icon:filter'] as const
const add = ['icon:add'] as const

// Anybody can write an address and send it to a user who is logged in: it names records and ways to look at them, never a sum,
// a price, a person or a whole record. Those come from the server, or in memory from the page before (`give`).
const id = (text: string): number => idFrom(text)
/**
 * Number('abc') is NaN, and `|| 0` makes 0 of it, so a page never has to deal with NaN, but it
 * can't tell '0' from '' or from unreadable text either. '3' gives 3; negative numbers and
 * fractions pass as they are.
 */
const number = (text: string): number => Number(text) || 0
const text = String

/** Any other text is as good as none. */
const oneOf =
  <const Code extends string | number>(...codes: Code[]) =>
  (text: string): Code | undefined =>
    codes.find((code) => String(code) === text)

/**
 * Only exactly 'true' and '1' count: 'TRUE', 'yes', '0' and '' all give false. Other than with
 * `oneOf`, an unknown text doesn't become undefined.
 */
const yes = (text: string): boolean => text === 'true' || text === '1'
/** Of an order; a transport's sides have the same codes. */
const side = oneOf(BUYER, SELLER)
/**
 * `oneOf` compares the codes as text but returns the code itself, in its own type. So the reader
 * `oneOf(0, 1)` makes the number 1 of '1', while '2' and '01' give undefined, which the page has
 * to allow for.
 */
const auction = oneOf(SALE, PURCHASE)
/** 0 the trading account, 1 the one for income. */
const account = oneOf(0, 1)

/**
 * Sets of readers that several entries share, so that those pages read the same parameters alike.
 * An entry that needs more spreads them into a new object, as in `{ ...recordOfSide, ...tab }`,
 * and what it adds there doesn't reach the others.
 */
const record = { id }
/**
 * `pages/Home/MsgList` takes a parameter of the same name but reads it with `number`. There any
 * number comes through; here a text that is neither BUYER nor SELLER gives undefined.
 */
const ofSide = { orderUserType: side }
/**
 * The two parameters are read independently: one that is missing or unreadable doesn't affect the
 * other. `QueryOf` therefore makes both optional.
 */
const recordOfSide = { id, orderUserType: side }
/**
 * Named apart from `id` because a page may need both: `bookSupply` takes `{ id, ...ofShop }`, a
 * record and a shop.
 */
const ofShop = { shopId: id }
/**
 * The name `type` means something else from page to page: here an account, in `money` the side of
 * an order, on auction pages SALE or PURCHASE, elsewhere free text or a number. Look at the entry
 * of the target before handing a `type` on from one page to the next.
 */
const ofAccount = { type: account }
/**
 * Other than `activeTab`, which is read with `oneOf(1, 2, 3)`, this lets any number through: '7'
 * comes out as 7, and a text that is no number as 0. The reader doesn't check whether the page has
 * such a tab.
 */
const tab = { tabIndex: number }
/** An order's money, as one side pays it. */
const money = { id, code: text, type: side }

/**
 * Each key is the path of a .vue file below src, without its ending. The test compares both sides,
 * so a new page file needs an entry here and a deleted one has to lose it. `satisfies` checks the
 * shape of each entry, while `as const` keeps the literal paths and the type of each reader.
 * Annotating the constant as a Record<string, …> instead would turn `PagePath` into plain string
 * and leave `QueryOf` nothing to work with. The order of the entries has no effect on lookups.
 */
const pages = {
  'pages/Login/index': null,
  'pages/Login/ForgetPwd': '',
  'pages/Login/privacyInfo': { title: '隐私政策', titleSize: 18 },
  'pages/Login/contactUs': { title: '联系我们', titleSize: 18 },
  'pages/Login/aboutUs': { title: '关于我们', titleSize: 18 },
  'pages/Login/unsubscribe': { title: '注销账户', titleSize: 18 },
  'pages/Login/VfLogin': null,
  'pages/Login/Agreement': { title: '协议内容', query: { id, flag: oneOf(1), fromUs: yes } },
  'pages/Login/OperateGuide': '操作指南',
  'pages/Register/index': null,
  'pages/driverPage/my/carrierInfo': { title: '我的承运商', titleSize: 18 },
  'pages/driverPage/my/personInfo': { title: '个人资料', titleSize: 18 },
  'pages/driverPage/my/updatePersonInfo': { title: '个人资料变更', titleSize: 18, query: record },
  'pages/driverPage/my/index': null,
  'pages/driverPage/waitTransport/index': { title: '待运输运单', titleSize: 15, pullDown: true, buttons: filter },
  'pages/driverPage/waitTransport/startTransport': { title: '开始运输', query: record },
  'pages/driverPage/inTransit/completeTransport': { title: '运输完成', query: record },
  'pages/driverPage/inTransit/index': { title: '运输中运单', titleSize: 15, pullDown: true, buttons: filter },
  'pages/driverPage/transportCompleted/modifyTransport': { title: '修改运输数据', query: record },
  'pages/driverPage/transportCompleted/index': { title: '已完成运单', titleSize: 15, pullDown: true, buttons: filter },
  'pages/Home/index': { title: null, pullDown: true },
  'pages/Home/searchIndex': null,
  'pages/Home/My': null,
  'pages/Home/Setting': '设置',
  'pages/Home/UpdatePwd': '',
  'pages/Home/UpdatePhone': '',
  'pages/Home/PersonAuth': { title: '个人认证', query: { ifOpen: yes } },
  'pages/Home/BusinessAuth': { title: '企业认证', needsOpener: true, query: record },
  'pages/Home/BusinessAuthDetail': '企业认证详情',
  'pages/Home/BusinessAuthSet': { title: '账户开通', query: { ifOpen: yes, type: oneOf('update'), isIncome: account } },
  'pages/Home/PersonAuthChange': { title: '账户变更', query: { ifOpen: yes } },
  'pages/Home/BusinessInfo': { title: '企业信息', needsOpener: true, query: record },
  'pages/Home/openBusinessAccount': { title: '', query: { type: number } },
  'pages/Home/applyCompanyErp': '',
  'pages/Home/AuthList': '认证审核查询',
  'pages/Home/auditStarShop': '审核列表',
  'pages/Home/NewsList': '资讯中心',
  'pages/Home/NewsDetail': { title: '资讯详情', query: record },
  'pages/Home/MsgList': { title: '我的消息', query: { orderUserType: number } },
  'pages/Home/openBaiWang': { title: '选择开票功能', query: { baiWangInvoiceType: text } },
  'pages/Home/electronicSeal/personAuth': { title: '个人实名认证', query: { personAuth: yes } },
  'pages/Home/electronicSeal/companyAuth': { title: '企业实名认证', query: { companyReAuth: yes } },
  'pages/Home/electronicSeal/sealDelay': '电子签章延期',
  'pages/Home/electronicSeal/index': '我的电子签章',
  'pages/Shop/index': null,
  'pages/Shop/shopList': { title: null, query: { queryValue: text, backUrl: oneOf('shop', 'shopCenter') } },
  'pages/ShopCenter/index': null,
  'pages/ShopCenter/resourceDetail': { title: null, query: { id, type: number } },
  'pages/ShopCenter/resourceSubmit': { title: '确认供货', query: { id, type: text } },
  'pages/AuctionCenter/index': null,
  'pages/AuctionCenter/auctionNotice': { title: '竞卖公告', query: { id, type: auction, status: number, signUp: yes } },
  'pages/AuctionCenter/auctionDetail': { title: null, query: { id, type: auction } },
  'pages/AuctionCenter/dishDetail': { title: '标的详情', query: { id, type: auction, dishId: id } },
  'pages/AuctionCenter/auctionRecord': { title: '出价记录', query: { type: auction, dishId: id } },
  'pages/AuctionCenter/auctionDangerUpload': { title: '拍卖报名', needsOpener: true, query: record },
  'pages/buyerCenter/publishPurchase/index': { title: '我的求购', buttons: filter, query: { activeTab: oneOf(1, 2, 3) } },
  'pages/buyerCenter/publishPurchase/add': { title: '新增求购', query: { id, onlyPrice: number, from: text } },
  'pages/buyerCenter/pickUpManage/index': { title: '我的提货申请', buttons: filter, query: ofSide },
  'pages/buyerCenter/pickUpManage/detail': { title: '提货详情', query: recordOfSide },
  'pages/buyerCenter/auctionManage/index': { title: null, query: { tab: text, auctionSessionCode: text } },
  'pages/buyerCenter/biddingManage/index': null,
  'pages/buyerCenter/biddingManage/addNewAuction': { title: '新增场次', query: { id, type: text } },
  'pages/buyerCenter/biddingManage/restartAuction': { title: '重新发起场次', query: record },
  'pages/buyerCenter/biddingManage/auctionDetail': { title: '场次详情', query: record },
  'pages/buyerCenter/biddingManage/signUpAucntionAuditPage': { title: '报名审核', query: record },
  'pages/buyerCenter/biddingManage/securityDepositpayment': { title: '竞买保证金缴纳', query: { type: oneOf('signUp', 'publish') } },
  'pages/buyerCenter/biddingManage/aucntionAuditPage': { title: '场次提交审核', query: record },
  'pages/buyerCenter/biddingManage/auctionAccess': { title: '场次评定', query: record },
  'pages/buyerCenter/signManage/index': { title: '我的签收', buttons: filter, query: ofSide },
  'pages/buyerCenter/signManage/detail': { title: '签收详情', query: recordOfSide },
  'pages/buyerCenter/settlementMange/index': { title: '我的结算', buttons: filter, query: ofSide },
  'pages/buyerCenter/settlementMange/detail': { title: '结算详情', query: recordOfSide },
  'pages/buyerCenter/invoiceManage/index': { title: '我的发票', buttons: filter },
  'pages/contractManage/index': {
    title: '协议签署',
    needsOpener: true,
    query: { templeteType: number, buzId: text, buzNo: text, contractType: text, customType: text },
  },
  'pages/contractManage/sign': '发起电子签章',
  'pages/sellerCenter/publishResource/index': { title: '我的资源', buttons: filter, query: { activeTab: oneOf(1, 2, 3) } },
  'pages/sellerCenter/publishResource/add': { title: '新增资源', query: { id, onlyPrice: number, from: text } },
  'pages/sellerCenter/shopManage/index': '店铺管理',
  'pages/sellerCenter/shopManage/detail': { title: null, query: record },
  'pages/sellerCenter/shopManage/logisticsDetail': { title: null, query: record },
  'pages/sellerCenter/shopManage/shopCreditpayment': '店铺诚信金缴纳',
  'pages/sellerCenter/shopManage/goodsCreditpayment': { title: '商品诚信金缴纳', query: { from: oneOf('logisticsRequestIndex') } },
  'pages/sellerCenter/shopManage/performancePayment': { title: '履约金缴纳', query: { from: text, backUrl: text } },
  'pages/sellerCenter/shopManage/balancePayment': { title: '尾款缴纳', query: money },
  'pages/sellerCenter/shopManage/balancePay': { title: '尾款支付', query: { ...money, from: oneOf('waybill') } },
  'pages/sellerCenter/shopManage/paymentConfirm': { title: '支付确认', query: { id, type: side, quoteCode: text, from: oneOf('waybill') } },
  'pages/sellerCenter/shopManage/accountInfo': '账户信息',
  'pages/sellerCenter/shopManage/BusinessAuthSpecialSet': '开通专属收入账户',
  'pages/sellerCenter/shopManage/accountPay': '资金结转',
  'pages/sellerCenter/shopManage/moneyCollect': '资金归集',
  'pages/sellerCenter/shopManage/accountPayResult': { title: '资金结转', query: { type: number } },
  'pages/sellerCenter/shopManage/bindBankNo': '绑定银行卡',
  'pages/sellerCenter/shopManage/accountDetail': { title: '账户详情', query: ofAccount },
  'pages/sellerCenter/shopManage/accountList': { title: '交易明细', buttons: filter, query: ofAccount },
  'pages/sellerCenter/shopManage/redPacketAccountList': { title: '交易明细', buttons: filter },
  'pages/sellerCenter/shopManage/withdraw': { title: '账户提现', query: ofAccount },
  'pages/sellerCenter/shopManage/orderRefund': { title: '登记退款', query: money },
  'pages/sellerCenter/shopManage/orderRefundSign': { title: '订单退款', query: money },
  'pages/sellerCenter/shopManage/info': '完善店铺信息',
  'pages/sellerCenter/shopManage/star': { title: '关注的店铺', query: { type: oneOf(1, 2) } },
  'pages/sellerCenter/shopManage/maintainPriceDetail': { title: '维护收货价格', buttons: ['编辑'], query: ofShop },
  'pages/sellerCenter/shopManage/maintainPrice': { title: '编辑收货价格', buttons: ['批量删除'], query: ofShop },
  'pages/sellerCenter/shopManage/transPrice': { title: '维护运输价格', buttons: ['批量删除'], query: ofShop },
  'pages/sellerCenter/shopManage/bookSupply': { title: '预约供货', query: { id, ...ofShop } },
  'pages/sellerCenter/breach': { title: '发起违约', needsOpener: true, query: { id: text, type: oneOf('order', 'quote') } },
  'pages/sellerCenter/auctionManage/index': null,
  'pages/sellerCenter/auctionManage/addNewAuction': { title: '新增场次', query: { id, type: text } },
  'pages/sellerCenter/auctionManage/restartAuction': { title: '重新发起场次', query: record },
  'pages/sellerCenter/auctionManage/auctionDetail': { title: '场次详情', query: record },
  'pages/sellerCenter/auctionManage/signUpAucntionAuditPage': { title: '报名审核', query: record },
  'pages/sellerCenter/auctionManage/securityDepositpayment': { title: '竞拍保证金缴纳', query: { type: oneOf('signUp', 'publish') } },
  'pages/sellerCenter/auctionManage/aucntionAuditPage': { title: '场次提交审核', query: record },
  'pages/sellerCenter/biddingManage/index': { title: null, query: { tab: text, auctionSessionCode: text } },
  'pages/sellerCenter/orderManage/index': { title: null, query: { ...ofSide, ...tab } },
  'pages/sellerCenter/orderManage/orderConfirm': { title: '订单确认', query: recordOfSide },
  'pages/sellerCenter/orderManage/detail': { title: '订单详情', query: { ...recordOfSide, ...tab } },
  'pages/sellerCenter/orderManage/contractUpload': { title: '上传合同', query: recordOfSide },
  'pages/sellerCenter/orderManage/uploadCheck': { title: '质检上传', query: recordOfSide },
  'pages/sellerCenter/orderManage/contractConfirm': { title: '合同确认', query: recordOfSide },
  'pages/sellerCenter/orderManage/components/complain': { title: '投诉', query: recordOfSide },
  'pages/sellerCenter/pickUpManage/index': { title: '我的提货', buttons: filter, query: ofSide },
  'pages/sellerCenter/pickUpManage/detail': { title: '提货详情', query: recordOfSide },
  'pages/sellerCenter/deliverManage/index': { title: '我的发货', buttons: filter, query: ofSide },
  'pages/sellerCenter/deliverManage/detail': { title: '发货详情', query: recordOfSide },
  'pages/sellerCenter/deliverManage/deiveryGoods': { title: '提单发货', query: { ...recordOfSide, type: text } },
  'pages/sellerCenter/settlementMange/index': { title: '我的结算', buttons: filter, query: ofSide },
  'pages/sellerCenter/settlementMange/detail': { title: '结算详情', query: recordOfSide },
  'pages/sellerCenter/settlementMange/settleConfirm': { title: '结算确认', query: { ...recordOfSide, orderStatus: number } },
  'pages/sellerCenter/invoiceManage/index': { title: '我的发票', buttons: filter },
  'pages/logisticsCenter/index': { title: '物流跟踪', buttons: filter },
  'pages/managementLogistics/index': { title: '物流需求', buttons: filter },
  'pages/managementLogistics/detail': { title: '物流需求详情', query: record },
  'pages/managementLogistics/logisticsInfoSubmit': { title: '运单派车', query: { id, quoteCode: text, type: text } },
  'pages/managementLogistics/receiptUpload': { title: '回单上传', query: { id, quoteCode: text, type: text } },
  'pages/managementLogistics/quote': { title: '需求单报价', query: record },
  'pages/managementLogistics/contractUpload': {
    title: '上传合同',
    needsOpener: true,
    query: { id, quoteId: id, type: oneOf('waybill', 'quotation') },
  },
  'pages/myLogistics/confirm': { title: '报价确认', query: { id, type: text } },
  'pages/myLogistics/carConfirm': { title: '派车确认', query: { id, type: text } },
  'pages/myLogistics/quotationIndex': { title: null, query: tab },
  'pages/myLogistics/quotationTicket': { title: '运单开票', query: { id, quoteCode: text } },
  'pages/myLogistics/quotationTicketModify': { title: '修改发票', query: { id, quoteCode: text } },
  'pages/myLogistics/logisticsInvoiceIndex': { title: '物流发票列表', buttons: filter },
  'pages/myLogistics/index': { title: null, query: tab },
  'pages/myLogistics/detail': { title: '物流需求详情', query: record },
  'pages/myLogistics/add': { title: '新增物流需求', query: { id, edit: text } },
  'pages/myLogistics/receiptConfirm': { title: '确认运输完成', query: { id, type: text } },
  'pages/Webview/index': { title: null, lightStatusBar: true, query: { params: text } },
  'pages/carManage/index': { title: '我的车辆', buttons: filter },
  'pages/carManage/detail': '车辆详情',
  'pages/carManage/myDriver': { title: '我的司机', buttons: filter },
  'pages/carManage/add': { title: '新增车辆', query: record },
  'pages/carManage/addDriver': '新增司机',
  'pages/mySimpleLevy/index': null,
  'pages/mySimpleLevy/add': '新增供应商',
  'pages/storeManage/index': { title: '我的仓库', buttons: filter },
  'pages/storeManage/add': { title: '新增仓库', query: record },
  'pages/onLineMonitor/myOrder': { title: '我的订单', buttons: filter, query: { subOrderCode: text } },
  'pages/onLineMonitor/mySubscriptions': { title: '我的订阅', buttons: add },
  'pages/onLineMonitor/index': '在途监控服务介绍与开通',
  'pages/onLineMonitor/selectCar': '选择车辆',
  'pages/onLineMonitor/hasSelectCar': '已选车辆',
  'pages/onLineMonitor/subscriptionsPayment': { title: '付款', query: { backUrl: text } },
  'pages/onLineMonitor/selectMonitorCar': { title: '选择监控车辆', query: { id, backUrl: text } },
  'pages/onLineMonitor/hasSelectMonitorCar': { title: '已选监控车辆', query: { id, backUrl: text } },
  'pages/addressManage/addAddress': { title: '地址选择', query: { prop: text } },
  'pages/market/Cart': { title: '购物车(0)', buttons: ['批量删除', '清空失效资源'] },
  'pages/market/ImmediateOrder': { title: '立即购买', query: record },
  'pages/market/ConfirmOrder': '确认订单',
  'pages/market/CreateContract': { title: '新建合同', query: recordOfSide },
  'pages/market/SignForOrder': { title: '签收', query: recordOfSide },
  'pages/market/UpdateSignForOrder': { title: '签收修改', query: recordOfSide },
  'pages/market/OrderSettlement': { title: '订单结算', query: recordOfSide },
  'pages/market/UpdateOrderSettlement': { title: '修改结算', query: recordOfSide },
  'pages/market/DeliveryRequest': { title: '申请提货', query: recordOfSide },
  'pages/market/BookDelivery': { title: '预约送货', query: recordOfSide },
  'pages/market/OrderPayment': { title: '买家付款', query: { id, type: side } },
  'pages/market/OrderInvoice': { title: '订单开票', query: recordOfSide },
  'pages/market/OrderInvoiceModify': { title: '修改发票', query: recordOfSide },
  'pages/market/OrderInvoiceCheck': { title: '订单验票', query: recordOfSide },
  'pages/market/indexSelectBill': { title: '运单车辆', buttons: filter, query: { selectedRow: text } },
  'pages/waybill/index': { title: null, query: tab },
  'pages/waybill/quoteChangeConfirm': { title: '派车变更确认', query: record },
  'pages/waybill/detail': { title: '运单详情', query: { id, quoteCode: text, type: oneOf(1, 2), current: text } },
  'pages/waybill/settle': { title: '运单结算', query: { id, quoteCode: text, type: oneOf(0, 1) } },
  'pages/waybill/addWaybill': '新增运单',
  'pages/waybill/confirm': { title: '运单确认', query: { id, quoteCode: text, type: text } },
  'pages/waybill/settleConfirm': { title: '运单结算确认', query: record },
  'pages/waybill/settleUpdateConfirm': { title: '运单结算变更确认', query: record },
  'pages/waybill/complain': { title: '投诉', query: { id, type: side } },
} as const satisfies Record<string, string | null | PageWindow>

/**
 * Derived from the table, so a path that is removed there stops compiling wherever it is still
 * written out. Text that arrives at run time has to pass `isPagePath` to get this type.
 */
export type PagePath = keyof typeof pages

/**
 * Extract goes through a union member by member and drops entries that are a string, null or a
 * window without `query`. For 'pages/Home/Setting' | 'pages/Home/NewsDetail' only the `{ id }` of
 * the second is left. Where no page has a query the result is never, and `QueryOf` becomes an
 * object type without keys.
 */
type ReadersOf<Path extends PagePath> = Extract<(typeof pages)[Path], { query: Readers }>['query']

/**
 * The condition always holds; it is there to make TypeScript take each member of a union on its
 * own. A plain keyof of `{ id } | { tabIndex }` gives only the shared keys, here never, whereas
 * this gives 'id' | 'tabIndex'.
 */
type KeyOf<Some> = Some extends unknown ? keyof Some : never

/** What a page takes; of several pages, what any of them does. */
export type QueryOf<Path extends PagePath> = {
  /**
   * Picks the reader records that have this key and unites what their readers return. On
   * `pages/waybill/detail` `type` is 1 | 2 | undefined, on `pages/waybill/settle` 0 | 1 |
   * undefined, and for both paths together 0 | 1 | 2 | undefined. Every key is optional, since an
   * address may leave out any of them.
   */
  [Key in KeyOf<ReadersOf<Path>>]?: ReturnType<Extract<ReadersOf<Path>, Record<Key, Reader>>[Key]>
}

/** The pages that take all of these. */
export type PageTaking<Key extends string> = {
  /**
   * Maps each path to itself or to never, and the index by `PagePath` collects what is left into a
   * union. The brackets keep a union of keys together: `PageTaking<'id' | 'shopId'>` is only
   * `bookSupply`, which takes both. Without them each key would be tested alone, and pages that
   * take just one of the two would get in as well.
   */
  [Path in PagePath]: [Key] extends [keyof QueryOf<Path>] ? Path : never
}[PagePath]

/**
 * `interrupt` leads here when a session ends, and `goBack` when nothing lies below the page,
 * unless this page is on top already. `satisfies` makes a path that is not in the table a compile
 * error and keeps the literal type.
 */
export const entryPage = 'pages/Login/index' satisfies PagePath

/** Pages that open without a session. */
export const isGuestPage = (path: PagePath): boolean => /^pages\/(Login|Register)\//.test(path) && path !== 'pages/Login/unsubscribe'

/**
 * Object.keys is typed as string[], so the cast is needed; it holds because the keys come from the
 * table itself. They stand in the order in which the table lists them.
 */
export const pagePaths = Object.keys(pages) as PagePath[]

/** How a page reads its query. */
export const readersOf = (path: PagePath): Readers => pageWindow(path).query ?? {}

/**
 * Object.hasOwn rather than `in`, because 'toString' or 'constructor' is found on the prototype of
 * any plain object and would pass for a page. The match is exact: '/pages/Home/My' with its
 * leading slash, or a path with a query behind it, gives false, so the caller has to take these
 * off first.
 */
export const isPagePath = (path: string): path is PagePath => Object.hasOwn(pages, path)

/**
 * Brings the three forms of an entry into one. The path has to be in the table: for any other
 * string the lookup gives undefined, which is returned as it is, and `readersOf` would then throw
 * on reading `query`. Text from outside therefore goes through `isPagePath` first.
 */
export function pageWindow(path: PagePath): PageWindow {
  // The annotation widens the type on purpose. `pages[path]` is a union of all the literal
  // entries, many of which have no `query` or `buttons` to read; as a `PageWindow` they all have
  // them as optional fields.
  const page: string | null | PageWindow = pages[path]
  // 'pages/Home/Setting' gives { title: '设置' } and 'pages/Home/My' gives { title: null }. The test
  // is on the type and not on truthiness, so the '' of 'pages/Home/UpdatePwd' becomes { title: ''
  // }. A full entry is returned as the table's own object, not as a copy, so callers must not
  // change it.
  return page === null || typeof page === 'string' ? { title: page } : page
}
