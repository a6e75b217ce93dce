// What the platform's server gives: to a command by its name, else at an address. One that doesn't stand here brings no data.
// A record's fields stand in brackets, whether there is one or a list of them; "*" is anything.
import type { CommandName } from '../src/commands/catalogue'

/**
 * Stands in auctionSessionSpecifyCompanyList of three replies: query_auction_session, its buyer
 * form, and query_auction_session_sign_up_audit_detail. It has no brackets of its own, so the
 * place that uses it must supply them. Companies are told apart by companyId here, as there is no
 * plain id; signUp below is the other way round, with an id but neither companyId nor userId.
 */
const bidder = 'companyId companyName address userId userName userPhone businessScope'
/**
 * A whole reply, not the inside of a bracket: it brings its own data(...) and is given as it is to
 * auth_sign_company_pic_url and auth_sign_user_pic_url. Put between the brackets of another shape,
 * it would add a level named data. A field for only one of the two commands can't be added here
 * without reaching the other.
 */
const seals = 'data(defaultSealFlag sealStatus sealImageDownloadUrl sealName sealId sealCreateTime)'
/**
 * The base for trucks in freight settlements. quotedVehicle, freightSettlement and
 * freightSettlementChange are built from it, so it must stand above them: a template takes in its
 * parts at the moment it is evaluated. It has no id; freightSettlement puts one in front and
 * query_dlvy_settle_detail one behind. settleVehicleList in query_dlvy_quote_detail is written out
 * separately, without settlePrice, and doesn't follow changes made here.
 */
const settledVehicle = `vehicleNo vehicleColour driver phone cardNumber settleWeight settlePrice settleAmount depositFare
  settleTotalPrice settleTotalAmount`
/**
 * Used in two ways: query_warehouse_address gives it as the whole reply, a single yard at the top
 * level, while page_warehouse_address wraps it as list(...). The names match the yards in
 * registry.ts except for owner, which those records carry and this shape leaves out. A new field
 * of a yard has to be named here as well as in the record to belong to the replies.
 */
const yard = 'id name province city area location address addressCode openWrzs updateName createTime'
/**
 * Shared by cost_goods_faith_bank_account, cost_shop_faith_bank_account and
 * get_payment_flow_result, so a payment has the same fields whether it is answered at once or
 * asked for afterwards. The other cost commands whose names end in bank give only an orderId.
 * transamt is written in small letters throughout, as in page_user_bank_flow, and names are
 * case-sensitive keys.
 */
const bankResult = 'status result businessCode relationCode finishTime name businessType transamt costAmount'
/**
 * A row of money paid for freight. It stands four times: in itemList and depositItemList of
 * query_bill_pay_info_detail, and in receiveItemList and receiveDepositItemList of
 * query_quote_pay_info_detail. Both sides of a freight bill thus show a payment with the same
 * columns, and ordinary payments and deposits differ only by the list they are in, not by their
 * fields.
 */
const freightPayment = 'id creator receiveTime companyName paymentType feeType amount sysAttachmentList(id name path)'
/**
 * The counterpart of freightPayment for orders, used for all four lists of
 * query_receive_apply_detail: payments and deposits, of the buyer and of the seller. It isn't
 * interchangeable with the freight row: the payment is identified by paymentId instead of id,
 * companyName is absent, and showPayCancel is added. Code that handles both kinds of row has to
 * take the identifier from different fields.
 */
const orderPayment = 'creator receiveTime paymentType feeType amount sysAttachmentList(id name path) showPayCancel paymentId'
/**
 * The inside of sysCompanyBankInfoDTO in certify_detail_no_auth and company_detail. The same field
 * is much smaller elsewhere: company_detail_no_auth and personal_bank_detail give it
 * companyBankCode alone. What can be read from sysCompanyBankInfoDTO therefore depends on the
 * command that brought it, and a page that needs the branch or the reserveMobile in it has to ask
 * one of the two full commands.
 */
const bank = 'province city branchBankName branchBankNo subBranchBankName companyBankNo companyBankCode reserveMobile'
/**
 * settledVehicle with the quoted price and amount behind it, for places where the settlement is
 * set against the quote. query_dlvy_settle_confirm uses it once, with attachments added for each
 * truck, and query_settle_update_confirm_info twice, before and after the change.
 * query_dlvy_settle_detail doesn't use it: there quotePrice is added to settledVehicle by hand,
 * and quoteAmount is left out.
 */
const quotedVehicle = `${settledVehicle} quotePrice quoteAmount`
/**
 * The inside of masterCompanyInfo in certify_detail_no_auth and company_detail. Each name carries
 * the prefix master even though the record is nested, so nothing here collides with the name,
 * address or capital of the company around it. get_master_bank_account_info gives similar fields
 * at its top level, but from a list of its own, with two ids and without the attachments.
 */
const master = 'masterCompanyName masterSocialCreditCode masterAddress masterCapital masterBusinessAttachments(id name path)'
/**
 * The same reply for orders and for freight bills: get_pay_confirm_fee_info and
 * get_pay_confirm_fee_bill_info. The totals stand at the top, the single fees in
 * confirmItemVOList, one row for each applyId. Mind the names: the totals begin with
 * buyerServiceFee and sellerServiceFee, while a row has buyServiceFee next to sellerServiceFee.
 * paymentInfos is named without brackets, so this table says nothing about its inside.
 */
const feesToConfirm = `confirmAmountTotal buyerServiceFeeTotal sellerServiceFeeTotal paymentInfos confirmItemVOList(applyId
  buyServiceFee sellerServiceFee)`
/**
 * Serves query_bill_watch_info and query_quote_watch_info, so both sides of a freight bill get the
 * same task. The colour is vehicleColor here, as in the vehicles of registry.ts, whereas
 * settledVehicle, truck and dispatchedVehicle say vehicleColour. A component that shows trucks
 * from both kinds of reply must read the right one, since the other is simply undefined.
 */
const watchTask = `id taskCode companyName creator quoteVehicleId vehicleNo vehicleColor carType pushStatus createTime watchCompanyName
  subType subOrderCode`
/**
 * Goods of a freight demand together with what was quoted for them. It stands in the bill, in the
 * quote, where competeType is added, and under each quote of a demand. The demand's own itemList
 * is written out separately without quotePrice and quoteAmount, as those belong to a quote and not
 * to the demand. A new field of the goods themselves has to be added in both places.
 */
const freightItem = `id breed spec weight waitWeight price maxPriceRate carType transportCapacity quotePrice quoteAmount
  sysAttachmentList(id name path type size)`
/**
 * A company that signed up, as query_auction_session and
 * query_auction_session_sign_up_audit_detail list it. query_auction_session_buyer has a list of
 * the same name written out by itself: there the company is in resourceCompanyName instead of
 * companyName, and dangerAttachmentVOList is missing. query_auction_detail uses the name once more
 * for rows with nothing but a companyId, so auctionCompanySignUpList has three different shapes.
 */
const signUp = `id address userName userPhone businessScope deposit hasDeposit isWin dishCode orderCode status companyName
  dangerAttachmentVOList(id name path)`
/**
 * The reply of get_pay_confirm_amount_info and get_pay_confirm_amount_bill_info. Its
 * confirmItemVOList has the name of the one in feesToConfirm, but the rows share only applyId, so
 * one row type can't serve both. Within this shape the order appears twice with different letters:
 * orderId at the top and orderid in each row. Keys are case-sensitive, so the two can't be
 * exchanged.
 */
const amountsToConfirm = `orderId payeruserid reserveMobile sellerName sellerMeruserid confirmItemVOList(applyId orderid relationCode
  feeType amount payType confirmAmount)`
/**
 * Receipts of a freight bill, the same for query_bill_receipt_detail and
 * query_quote_receipt_detail. The rows lie in the single field dlvyReceiptInfoVOList, with no
 * totals beside it, and carry no id. receiptVehicleList in query_dlvy_quote_detail shows receipts
 * too, but from its own list with id, attachmentId and canReject; whoever wants to act on a
 * certain receipt finds the id there and not here.
 */
const freightReceipts = `dlvyReceiptInfoVOList(vehicleNo deliveryWeight transportWeight transportCinderWeight driver idCard startTime
  endTime isReject sysAttachment(id name path))`
/**
 * The inside of deliveryItemVOS, in transport and in query_deliver_sign_apply. Its amounts are
 * called deliverNum and deliverWeight. The goods next to it, in transportItemList or
 * unSignApplyItemVOList, have deliveryNum and deliveryWeight instead, so the two sets of rows
 * can't be read with the same names although they arrive in one reply. deliveryItem below is a
 * longer shape for another list.
 */
const deliveredItem = `id breed spec baseCinderRetention unqualifiedMaterialType deliveryCity transportCity num weight numUnit
  weightUnit deliverNum tareWeight grossWeight deliverWeight`
/**
 * The papers of a freight bill, grouped by the step they belong to, for
 * query_bill_sys_attach_detail and query_quote_sys_attach_detail. contractAttach is the one group
 * whose name doesn't end in List. The notation doesn't show whether a bracket holds one record or
 * several, so the name is the only hint in this table. invoceAttachList is a key as it stands and
 * occurs in query_sys_attach_detail with the same letters.
 */
const freightFiles = `otherAttachList(id name path) contractAttach(id name path) dlvyAttachList(id name path)
  invoceAttachList(id name path) payAttachList(id name path) settleAttachList(id name path)`
/**
 * The inside of auctioneerDTO in certify_detail_no_auth and company_detail. Its names have no
 * prefix, unlike those of the legal representative in the same replies, which begin with
 * juridical. They keep apart only through the nesting: spread into the record around it, id, name
 * and businessless fields such as companyId would mix with the company's own.
 */
const person = `id companyId name mobile cardNumber contactAddress cardStartTime cardEndTime cardFrontAttachment(id name path)
  cardBackAttachment(id name path) auctioneerLicenseAttachments(id name path)`
/**
 * What a login gives, and user_refresh_login the same again, so a refreshed session can replace
 * the stored user as a whole. user_detail is written out separately: it has these fields without
 * the token and with portraitUrl in addition. Overwriting the stored user with that reply would
 * therefore lose the token; merging keeps it. A new field of the user has to be named in both
 * lists.
 */
const user = `token userId mobile userName name registerProveType proveType proveTypeStr businessPermission customerId companyId
  companyName shopId bankUserId bankCardNo reserveMobile cardNumber taxRate`
/**
 * The invoices of a freight bill, seen from either side through query_bill_invoice_detail and
 * query_quote_invoice_detail. The settled weight and amount stand beside the sums of the invoices,
 * so one reply is enough to compare them. Each row has both an id and an invoiceId, which are
 * separate fields. query_invoice_detail, for orders, keeps its rows in orderInvoiceDetailList
 * instead of itemList and has no settled figures.
 */
const freightInvoices = `settleWeight settleAmount sumInvoiceNum sumInvoiceAmount itemList(id invoiceId creator invoiceTime invoiceNo
  invoiceCode invoiceNum invoiceAmount showViewBtn sysAttachmentList(id name path))`
/**
 * The goods of an order, in orderItemAOList of query_order_detail and
 * query_order_detail_upload_confirm. A row has no id, so a list on a page needs another key, such
 * as its position. The names of seller and buyer, deliveryCity and transportCity, and both end
 * times are always listed, whichever kind of order it is; the orderType of the record around it
 * has to tell which of them matter.
 */
const orderItem = `breed spec baseCinderRetention unqualifiedMaterialType deliveryEndTime transportEndTime sellerMaterialName
  deliveryCity buyerMaterialName transportCity num numUnit weight weightUnit price amount`
/**
 * mission_detail gives it at the top level, page_mission as rows, where the template becomes
 * list(id billCode ...) isLastPage. A row of the list therefore has all that the detail has, its
 * attachment included, and opening one needs no field that the list lacks. isLastPage stands
 * outside the brackets, because it belongs to the page and not to a mission.
 */
const mission = `id billCode createTime quoteCompanyName quoteId weight breed startAddress endAddress vehicleNo startTime endTime
  deliveryWeight transportWeight transportCinderWeight showUpdate sysAttachment(id name path)`
/**
 * The inside of vehicleInfoList wherever trucks of an order are listed. shipment and
 * query_delivery_detail_admin take it plain; transport and query_deliver_sign_apply add isUsed and
 * fromBill behind it. Besides its id it has a dlvyVehicleId, a separate field that must not be
 * taken for the first. The driver's papers are only idCard here, where freight settlements say
 * cardNumber.
 */
const truck = `id vehicleNo vehicleColour driver phone idCard sellerMaterialName startAddress buyerMaterialName endAddress deliveryTime
  num weight numUnit weightUnit orderId orderCode orderType dlvyVehicleId startTime endTime`
/**
 * What is still to be paid, for get_retainage_pay_cost_info and get_retainage_pay_cost_info_bill.
 * The three amounts payAmount, payedAmount and waitPayAmount come a second time with Seller at the
 * end, so one reply covers both parties and a page has to pick the right set.
 * get_retainage_pay_info is a shorter shape of its own, without the seller's amounts and the
 * service fees.
 */
const retainage = `name bankUserId usableamount reserveMobile operator payAmount payedAmount waitPayAmount payAmountSeller
  payedAmountSeller waitPayAmountSeller goodsAmount buyerServiceFeeAmount sellerServiceFeeAmount availableAmount canRedPacketPay`
/**
 * The settlement of a freight bill for both sides, query_bill_settle_detail and
 * query_quote_settle_detail. The totals at the top have the names of the amounts in the rows, such
 * as settleWeight, settleAmount and depositFare, so only the level tells a sum from a single
 * truck. The rows are settledVehicle with an id in front, as that shape brings none.
 */
const freightSettlement = `id settleCode status settleTime settleWeight settleAmount depositFare settleTotalAmount
  dlvySettleItemList(id ${settledVehicle})`
/**
 * Goods of one delivery with three pairs of amounts: num and weight, deliverNum and deliverWeight,
 * transportNum and transportWeight. The pairs are independent fields, so a page has to choose the
 * one for its step. It is used by shipment and query_delivery_detail_admin. page_deliver_admin
 * lists a short selection of the same names by hand, without price, cities or orderItemId, so
 * those need the detail.
 */
const deliveryItem = `id orderId orderItemId breed spec num weight numUnit weightUnit amt price applyTime weightBack sellerMaterialName
  deliveryCity buyerMaterialName transportCity baseCinderRetention unqualifiedMaterialType deliverNum deliverWeight tareWeight grossWeight
  transportNum transportWeight`
/**
 * One line of an order's settlement. query_settle_confirm uses it three times, for what waits and
 * for the state before and after a change, so the two states can be compared field by field.
 * query_settle_detail adds settleWeightUnit and type. The four taxes paid each have a partner
 * beginning with un. It has no id; query_settle_detail_update, whose rows do have one, spells its
 * list out and must be changed separately.
 */
const settlementSum = `breed spec baseCinderRetention unqualifiedMaterialType carNum tareWeight grossWeight cinderWeight oveForfeit
  thiForfeit obtForfeit othForfeit settleWeight settlePrice handAmount exclusiveTaxAmount settleAmount vatPaid incomeTaxPaid surTaxPaid
  totalTaxPaid unVatPaid unIncomeTaxPaid unSurTaxPaid unTotalTaxPaid settlementPayment`
/**
 * Changes of a freight settlement, for query_bill_settle_update_detail and
 * query_quote_settle_update_detail. Each row holds one pair, beforeDlvySettleItem and
 * afterDlvySettleItem, both of the settledVehicle shape, so old and new values of a truck arrive
 * together. query_settle_update_confirm_info is arranged the other way: there beforeItem and
 * afterItem each hold a full list, and the trucks have to be matched by the reader.
 */
const freightSettlementChange = `id settleCode statusStr updateTime beforeSettleWeightSum beforeSettleAmountSum afterSettleWeightSum
  dlvySettleUpdateItemVOList(beforeDlvySettleItem(${settledVehicle}) afterDlvySettleItem(${settledVehicle})) afterSettleAmountSum`
/**
 * The goods that wait for settlement, given alike by query_wait_settle and
 * query_wait_settle_merge, so one page can work with a single transport or several. The rows have
 * the fields of transportItemList in transport and three more: carNum, startDeliveryTime and
 * deliveriedTime. The number of the settlement is settleNo at the top but settlementNo in a row. A
 * field added to the rows of transport doesn't appear here by itself.
 */
const toSettle = `orderId orderCode orderType settlementApplyId settleNo buyerShopId taxRate cityTax dishType companyName mobile
  resourceCompanyName resourceMobile createTime remark transportItemList(id type breed spec deliveryCity transportCity baseCinderRetention
  unqualifiedMaterialType deliveryNum deliveryWeight numUnit weightUnit num tareWeight grossWeight cinderWeight weight price deductionType
  deductionTypeStr oveForfeit thiForfeit obtForfeit othForfeit settlementNo settlementId carNum startDeliveryTime deliveriedTime)`
/**
 * A truck with its driver, as freight quotes list them. Each of the seven photos comes twice: the
 * plain name for its id, and the name with Attach for the stored file, the pairing that
 * attachments in registry.ts produces. drivingLicensePhoto belongs to the vehicle and
 * driverLicensePhoto to the driver. Second pages aren't part of it. query_bill_vehicle_detail puts
 * it at the top level and adds three fields; the quotes have it in brackets.
 */
const dispatchedVehicle = `id vehicleNo vehicleColour driver phone vehicleId cardNumber carType carHeadPhoto roadTransport
  idCardEmblemPhoto idCardPersonPhoto drivingLicensePhoto driverLicensePhoto roadTransportPermitPhoto
  carHeadPhotoAttach(id name path type size) roadTransportAttach(id name path type size) idCardEmblemPhotoAttach(id name path type size)
  idCardPersonPhotoAttach(id name path type size) drivingLicensePhotoAttach(id name path type size)
  driverLicensePhotoAttach(id name path type size) roadTransportPermitPhotoAttach(id name path type size)`
/**
 * One delivery with its goods and trucks, the same for sending and for changing what was sent:
 * delivery_send_goods_detail and update_delivery_send_goods_detail. A form can thus be filled from
 * either. There is no id at the top; the delivery is known by deliveryNo, and the orderId stands
 * in the rows. It is put together from deliveryItem and truck, so both must be declared above it.
 */
const shipment = `orderCode applyTime orderType deliveryNo vehicleNos companyName mobile resourceCompanyName resourceMobile
  deliveryItemList(${deliveryItem}) vehicleInfoList(${truck})`
/**
 * The quotes for a freight demand. query_dlvy_demand_detail uses it for dlvyDemandQuote and
 * dlvyDemandQuoteConfirm. dlvyDemandQuoteWait beside them is written out by itself: its quotes
 * have their own transportCapacity, but neither quoteCode nor status, so code for the first two
 * can't count on those there. quoteNum and transportCapacity stand outside dlvyQuoteVOList and
 * belong to all its quotes together.
 */
const demandQuotes = `quoteNum transportCapacity dlvyQuoteVOList(id quoteCode status quoteCompanyName vehicleSize
  itemList(${freightItem}) vehicleList(${dispatchedVehicle}))`
/**
 * A transport with its goods, trucks and deliveries, the largest of the shared shapes.
 * query_transport_detail_admin gives it as it is and page_transport_admin as rows, so each row of
 * the list is as full as the detail, and a field added here makes every page of the list larger.
 * Brackets are nested three deep in that case, so a missing one would shift all that follows to a
 * wrong level.
 */
const transport = `id transportNo deliveryNo orderId orderCode orderType orderTypeStr orderStatus lockStatus orderWeight dishType
  transportStatusStr orderBuyerCompanyName orderSellerCompanyName mobile resourceMobile vehicleNos weight weightUnit createTime remark
  showEditBtn showCancelBtn sysAttachmentList(id name path) transportItemList(id type breed spec deliveryCity transportCity
  baseCinderRetention unqualifiedMaterialType deliveryNum deliveryWeight numUnit weightUnit num tareWeight grossWeight cinderWeight weight
  price deductionType deductionTypeStr oveForfeit thiForfeit obtForfeit othForfeit settlementNo settlementId) vehicleInfoList(${truck}
  isUsed fromBill) deliveryItemVOS(${deliveredItem})`

/**
 * satisfies checks that each key is a known command or one of the three other names, and still
 * keeps the exact set of keys as the type. Partial lets commands be absent. The texts themselves
 * are plain strings to the compiler: a misspelled field or an unclosed bracket isn't noticed
 * there. Many of them run over several lines, so names are separated by any white space, line
 * breaks included. Templates are filled in when this object is built, which is why the shared
 * shapes stand above it.
 */
export const replies = {
  '/auction/hall': `end refresh auctionSessionId lookerCount signUpCount bidPriceCount status realEndTime serverTime dishId curPrice
    recordList(auctionCompanyCode offerTime offerPrice statusStr)`,
  '/platform/api/attachment': 'id name path type size',
  approval_list: 'list(authType approvalStatus proveStartTime approvalOpinion summaryInfo(creator approvalStatus))',
  article_list_web: 'data(id title publishTime)',
  auction_notice_query: 'templeteId publishTime dangerFlag',
  auction_resubmit: 'amt auctionSessionCode',
  auction_resubmit_buyer: 'amt auctionSessionCode',
  auction_session_sign_up: 'amt auctionSessionCode',
  auction_session_sign_up_buyer: 'amt auctionSessionCode',
  auction_session_star_query: '*',
  auth_base_info: 'userSignVO(status userName mobile userCardid accountId) companySignVO(status companyName taxCode accountId)',
  auth_image_code: 'authCode',
  auth_info: 'psnExpire orgExpire',
  auth_org_url: '*',
  auth_sign_company_pic_url: seals,
  auth_sign_user_pic_url: seals,
  auth_user_url: '*',
  certify_check: 'result id',
  certify_detail_no_auth: `companyInfoDetailVO(id roleType taxRate taxProv registerArea cityTax name socialCreditCode address type
    isLongTerm capital establishmentTime businessScope businessStartTime businessEndTime companyReserveMobile transportBusinessStartTime
    transportBusinessEndTime auctionApprovalCertStartTime auctionApprovalCertEndTime juridicalPerson juridicalCardNumber
    juridicalTelephone juridicalContactAddress juridicalCardStartTime juridicalCardEndTime hasMasterCompany invoiceBank invoiceBankNo
    invoiceBwProvince invoiceBwCity invoiceBwArea invoiceBwJd invoiceBwJdCode invoiceBwAddress invoicePhone invoiceEmail email
    operatorExpireTime bankUserId businessAttachments(id name path) transportBusinessLicenseAttach(id name path)
    auctionApprovalCertAttachments(id name path) auctioneerDTO(${person}) juridicalCardFrontAttachment(id name path)
    juridicalCardBackAttachment(id name path) masterCompanyInfo(${master}) entrustAttachments(id name path)
    sysCompanyBankInfoDTO(${bank}))`,
  channel_list_web: 'id name',
  check_auction_session_bid_price: 'type msg',
  check_auction_session_sign_up: 'path',
  check_invoice: `companyName resourceCompanyName orderCode createTime orderType resourceMobile taxRate remark settleVOS(breed spec
    deliveryCity transportNum numUnit transportWeight weight weightUnit price amount) invoiceInfos(invoiceId invoiceNo invoiceCode
    invoiceNum invoiceAmount invoiceTime attachmentIds remark) sysAttachments(id name path)`,
  check_reverse_invoice: 'signStatus buzId buzNo msg',
  company_bank_detail: `name bankOpenStatus incomeBankOpenStatus bankUserId incomeBankUserId socialCreditCode addressProvince
    addressCity addressArea address companyReserveMobile jyzuzhxs magstreetProvince magstreetCity magstreetArea magstreet xwqybzhi
    tradetype industrycode teshjjlx xiaoshgm shangsbz postcode duigkhlx juridicalPerson juridicalTelephone juridicalCardNumber
    juridicalCardStartTime juridicalCardEndTime juridicalContactAddressProvince juridicalContactAddressCity juridicalContactAddressArea
    juridicalContactAddress companyBankNo bankName branchBankName subBranchBankName branchBankNo province city incomeBankNo incomeBankName
    incomeSubBranchBankNo operator opmagstreetProvince opmagstreetCity opmagstreetArea opmagstreet operatorMobile
    shareholderslist(sharecardtype shareholdername shareidnbr shareratio cardFrontAttachment(id path) cardBackAttachment(id path)
    businessAttachment(id path) id cardFrontAttachmentId cardBackAttachmentId businessAttachmentId) beneflist(benefname benefidnbr
    benefsyr shareHolderCardNo province city area benefstreet cardFrontAttachment(id path) cardBackAttachment(id path) id
    cardFrontAttachmentId cardBackAttachmentId) type isLongTerm capital establishmentTime businessScope businessStartTime businessEndTime
    roleType taxRate email companyBankCode reserveMobile incomeBankCode businessAttachments(id name path)
    juridicalCardFrontAttachment(id path) juridicalCardBackAttachment(id path) transportBusinessLicenseAttach(id path)
    entrustAttachments(id name path)`,
  company_detail: `id roleType taxRate taxProv registerArea cityTax name socialCreditCode address type isLongTerm capital
    establishmentTime businessScope businessStartTime businessEndTime companyReserveMobile transportBusinessStartTime
    transportBusinessEndTime auctionApprovalCertStartTime auctionApprovalCertEndTime juridicalPerson juridicalCardNumber
    juridicalTelephone juridicalContactAddress juridicalCardStartTime juridicalCardEndTime hasMasterCompany invoiceBank invoiceBankNo
    invoiceBwProvince invoiceBwCity invoiceBwArea invoiceBwJd invoiceBwJdCode invoiceBwAddress invoicePhone invoiceEmail email
    operatorExpireTime bankUserId businessAttachments(id name path) transportBusinessLicenseAttach(id name path)
    auctionApprovalCertAttachments(id name path) auctioneerDTO(${person}) juridicalCardFrontAttachment(id name path)
    juridicalCardBackAttachment(id name path) masterCompanyInfo(${master}) entrustAttachments(id name path) sysCompanyBankInfoDTO(${bank})
    approvalStatus bankOpenStatus applyStatus applyUserName applyPhone applyTime expireTime baiWangStatus showOpenBaiWang
    baiWangInvoiceType operatorMobile`,
  company_detail_no_auth: 'id name roleType openSuiTan taxRate cardNumber isLfUpdate bankUserId sysCompanyBankInfoDTO(companyBankCode)',
  company_expire_message: 'type expireDay day',
  company_list: '*',
  company_list_dropdown: 'companyId companyName address businessScope operator operatorId operatorMobile',
  confirm_bill: 'amt resourceCodeList',
  confirm_dlvy_quote: 'amt resourceCodeDTOList(amt resourceCodeList)',
  confirm_order: 'column1 column2',
  cost_auction_publish_deposit_bank: 'orderId',
  cost_auction_sign_up_deposit_bank: 'orderId',
  cost_goods_faith_bank_account: bankResult,
  cost_performance_amount_bank: 'orderId',
  cost_retainage_amount_bank: 'orderId',
  cost_retainage_pay_amount_bank: 'orderId',
  cost_shop_faith_bank_account: bankResult,
  cost_sui_tan_fee: 'orderId',
  count_un_read: '*',
  create_bill: 'amt resourceCodeDTOList(amt resourceCodeList)',
  delivery_send_goods_detail: shipment,
  draw_cash_bank: '*',
  driver_user_check: 'result msgType errMsg',
  driver_user_info: `id driver phone idCard identityCardAddress prospectiveDrivingModels driveLicenseStartTime driveLicenseEndTime
    roadTransportNo roadTransportEndTime idCardEmblemPhotoAttach(id path name) idCardPersonPhotoAttach(id path name)
    driverLicensePhotoAttach(id path name) driverLicenseSecondPhotoAttach(id path name) roadTransportPermitPhotoAttach(id path name)
    roadTransportPermitSecondPhotoAttach(id path name)`,
  e_sign_info_down_load_url: '*',
  e_sign_info_get_sign_contract: 'signName signContractModel',
  e_sign_info_orders_Remaining: '*',
  e_sign_info_preview_url: '*',
  e_sign_info_sign_url: '*',
  e_sign_info_signer_contract: 'signerType signerName userName mobile contractMobile contractUserName',
  e_sign_info_use_info: `sealType list(companyName companyId accountId) userId senderId mobile senderName ownCompanyName
    contractUserMobile contractUserName`,
  font_dlvy_bill_line_page: 'list(startProvince startCity startCounty endProvince endCity endCounty dlvyPrice)',
  font_dlvy_bill_page: `list(id companyName breed weight startAddress endAddress deliveryTime hasButton attachments(path compressPath)
    waitWeight weightUnit endTime transportType competeType price carRemark isSpecify specifyCompanyIds)`,
  front_auction_index: 'id auctionSessionName status beginTime endTime curPrice companyName attachments(path compressPath)',
  get_account_amount_bank: `shopDeposit costShopDeposit waitShopDeposit name bankUserId meruserid bankCardNo reserveMobile usableamount
    bzjamount lyjamount wkamount ctmount incomeUsableamount incomeBzjamount incomeLyjamount incomeWkamount incomeCtmount`,
  get_all_lf_bank_code_list: 'bankName bankCode',
  get_bank_account_info: `name proveType bankUserId bankName bankCardNo reserveMobile incomeBankUserId incomeBankName incomeBankNo
    incomeBankCardNo incomeReserveMobile hasMasterCompany`,
  get_bank_card: 'name bankCardNo bankName incomeBankNo incomeBankName',
  get_bank_name_by_card_no_lf: 'bankName bank',
  get_bw_city: `response(adDivisionName adDivisionCode adDivisionLevel children(adDivisionName adDivisionCode adDivisionLevel
    children(adDivisionName adDivisionCode adDivisionLevel)))`,
  get_bw_jd: 'response(streetName streetCode)',
  get_image_code: 'checkCode y baseImage baseTargetImage',
  get_ip_area: 'province city',
  get_master_bank_account_info: 'masterCompanyId masterCompanyName masterSocialCreditCode masterAddress masterCapital masterBankUserId',
  get_mobile_verification_code_lf: 'smsid',
  get_order_refund_pay_info: `orderId relationCode companyName resourceCompanyName orderType orderAmount receiveAmount refundAmount
    bankCardNo name bankUserId reserveMobile usableamount`,
  get_pay_confirm_amount_bill_info: amountsToConfirm,
  get_pay_confirm_amount_info: amountsToConfirm,
  get_pay_confirm_fee_bill_info: feesToConfirm,
  get_pay_confirm_fee_info: feesToConfirm,
  get_payment_flow_result: bankResult,
  get_resource_faith_amount: 'amt resourceCodeList',
  get_retainage_pay_cost_info: retainage,
  get_retainage_pay_cost_info_bill: retainage,
  get_retainage_pay_info: 'name meruserid payAmount payedAmount waitPayAmount usableamount',
  get_user_info_prove_type: '*',
  hot_resource_list: `list(id companyId companyName breed deliveryCity transportCity price weightUnit taxRate phone attachments(path
    compressPath id name) resourceCode type status disabled contacts spec baseCinderRetention unqualifiedMaterialType num numUnit numNull
    weight minTradeWeight maxTradeWeight minTradeWeightUnit deliveryType deliveryEndTime transportEndTime startTime endTime remark
    sellerMaterialName buyerMaterialName startTimeStr endTimeStr)`,
  jump_check: 'checkResult desc',
  list_message: `list(id readerStatus msgType jumpType orderId deliveryId transportId settleId quoteId quoteCode billId demandId
    appJumpUrl updateTime content orderType orderCode billCode transportNo deliveryNo settlementNo companyName resourceCompanyName
    goodsAmount performanceAmount shopDepositAmount)`,
  list_my_carrier: 'carrierCompanyId carrierCompanyName carrierUserId carrierUserName carrierUserPhone',
  list_simple_proxy_user: 'companyId companyName',
  mission_detail: mission,
  modify_dlvy_demand_apply: 'amt resourceCodeList',
  my_company: 'name socialCreditCode juridicalPerson roleType',
  open_sui_tan_audit_apply: '*',
  order_change: `orderChangeItemVOList(settlementNo status orderChangesItemList(breed spec baseCinderRetention unqualifiedMaterialType
    weight weightUnit price amount deliveryCity breedChange specChange baseCinderRetentionChange unqualifiedMaterialTypeChange
    weightChange weightUnitChange priceChange amountChange))`,
  order_pay: `orderCode companyName resourceCompanyName orderType payAmount paidAmount waitPayAmount receivableAmount receivedAmount
    waitReceiveAmount bankCardNo`,
  page_auction_compete_bid_price: `isLastPage list(auctionSessionId auctionSessionCode auctionSessionName beginTime endTime isSpecify
    auctionSessionStatus dishCode breed spec weight weightUnit dishType startPrice resourceCompanyName auctionCompanyName deliveryCity
    estimatePrice offerPrice winTime orderCode curPrice status)`,
  page_auction_compete_bid_price_buyer: `isLastPage list(auctionSessionId auctionSessionCode auctionSessionName beginTime endTime
    isSpecify auctionSessionStatus dishCode breed spec weight weightUnit dishType startPrice companyName transportCity offerPrice winTime
    orderCode curPrice status)`,
  page_auction_compete_sign_up: `isLastPage list(auctionSessionId auctionSessionCode auctionSessionName beginTime endTime isSpecify
    auctionSessionStatus dishCode breed spec weight weightUnit dishType startPrice resourceCompanyName auctionCompanyName deliveryCity
    estimatePrice status approvalOpinion)`,
  page_auction_compete_sign_up_buyer: `isLastPage list(auctionSessionId auctionSessionCode auctionSessionName beginTime endTime
    isSpecify auctionSessionStatus dishCode breed spec weight weightUnit dishType startPrice companyName transportCity status
    approvalOpinion)`,
  page_auction_compete_sign_up_star: `isLastPage list(auctionSessionId auctionSessionCode auctionSessionName beginTime endTime
    isSpecify auctionSessionStatus dishCode breed spec weight weightUnit dishType startPrice resourceCompanyName auctionCompanyName
    deliveryCity estimatePrice companyName transportCity isSignUp isBidPrice)`,
  page_auction_session: `list(id auctionSessionCode auctionSessionName companyName beginTime endTime isSpecify status sessionSource
    showResubmit auctionCompanyName) isLastPage`,
  page_auction_session_buyer: `list(id auctionSessionCode auctionSessionName companyName beginTime endTime isSpecify status
    sessionSource showResubmit) isLastPage`,
  page_auction_session_hall: `list(id auctionSessionName auctionSessionCode companyName taxRate beginTime status signUpStatus
    auctionDishDTOList(breed weight weightUnit deliveryCity id spec transportCity))`,
  page_deliver_admin: `list(id deliveryNo deliveryStatus deliveryTypeStr orderTypeStr orderCode orderBuyerCompanyName
    orderSellerCompanyName vehicleNos applyTime deliveryType lockStatus orderType orderStatus showCancelBtn showSignBtn showSendGoodsBtn
    showEditSendGoodsBtn deliveryItemList(id breed spec num weight numUnit weightUnit deliverNum deliverWeight transportNum
    transportWeight) orderId deliveryNum deliveryWeight remark) isLastPage`,
  page_dlvy_bill_list: `pageInfo(list(id billCode status isBillCreate demandCode quoteId quoteCode quoteCompanyName startAddress
    endAddress vehicleSize transportCapacity settleWeight weightUnit settleAmount createTime endTime lockStatus showMountedBreach
    showRevokeBreach showSign showFinish showRevokeFinish showClose showPayBtn showPayConfirm))`,
  page_dlvy_demand_apply_list: `list(id demandCode status startAddress endAddress weight weightUnit transportCapacity
    confirmTransportCapacity quoteNums publishDate endTime)`,
  page_dlvy_driver_info: `list(id driver phone idCard idCardEmblemPhotoAttach(id name path type size)
    idCardPersonPhotoAttach(id name path type size) driverLicensePhotoAttach(id name path type size)
    roadTransportPermitPhotoAttach(id name path type size) identityCardAddress prospectiveDrivingModels driveLicenseStartTime
    driveLicenseEndTime roadTransportNo roadTransportEndTime driverLicenseSecondPhotoAttach(id path)
    roadTransportPermitSecondPhotoAttach(id path)) isLastPage`,
  page_dlvy_invoice_list: `list(billCode billCompanyName quoteCompanyName invoiceId invoiceTime invoiceNo invoiceCode invoiceNum
    invoiceAmount showViewBtn sysAttachmentList(id name path type size))`,
  page_dlvy_quote_list: `pageInfo(list(id quoteCode status isBillCreate demandCode billId billCode billCompanyName transportCapacity
    vehicleSize settleWeight weightUnit settleAmount createTime endTime startAddress endAddress lockStatus invoiceType invoiceAmount
    payAmount showSettleUpdate showMountedBreach showRevokeBreach showSign showClose showEditInvoice showConfirmBill))`,
  page_dlvy_quote_vehicle_list: `list(id billCode vehicleNo vehicleColor carType driver phone cardNumber startAddress endAddress
    carHeadPhotoAttach(id name path type size) drivingLicensePhotoAttach(id name path type size)
    roadTransportAttach(id name path type size) driverLicensePhotoAttach(id name path type size)
    idCardEmblemPhotoAttach(id name path type size) idCardPersonPhotoAttach(id name path type size)
    roadTransportPermitPhotoAttach(id name path type size)) isLastPage`,
  page_dlvy_vehicle_info: `list(vehicleNo vehicleColor carType idCard carHeadPhotoAttach(id name path type size)
    drivingLicensePhotoAttach(id name path type size) id roadTransportAttach(id name path type size) carLength carWidth carHeight
    energyType emissionStandard roadOperationLicenseNo roadTransportCertNo driverCardEndTime roadTransportCertEndTime onlineFlag
    drivingLicensePhoto drivingLicenseSecondPhoto roadTransport roadTransportSecond carHeadPhoto drivingLicenseSecondPhotoAttach(id path)
    roadTransportSecondAttach(id path)) isLastPage`,
  page_invoice: `list(invoiceId orderCode receiverCustomer resourceCompanyName orderTypeStr invoiceTime invoiceCode invoiceNo
    invoiceAmount statusStr showViewBtn sysAttachmentList(id name path)) isLastPage`,
  page_mission: `list(${mission}) isLastPage`,
  page_order: `list(orderId orderCode orderType orderStatus lockStatus createTime orderBuyerCompanyName orderSellerCompanyName
    orderWeight sumAmt orderAmount payAmount deliveryType invoiceType invoiceStatus invoiceReverseFlag businessProcessType resourceUserId
    ownCompanyId settleCompanyId contractAttachmentId showConfirm showDelivery showDeliveryCompute showSettleBth showInvoice
    showEditInvoice showUploadQualityCheck showClose showStartPay showStartPaySeller showPayConfirm showPayConfirmSeller showBlockPayBack
    showMountedBreach showRevokeBreach showRevokeOrder showOrderUploadRevoke showOrderUploadConfirm) isLastPage`,
  page_red_packet_used: `list(packetCode flowTypeStr amount distributeTimeStr creator creatorMobile relationCode redPacketRatioStr
    redPacketBalance tradeAttachmentList(id name path))`,
  page_red_packet_used_sum: 'amountTotal amountUsedTotal',
  page_settle: `list(orderCode settlementNo orderType orderBuyerCompanyName orderSellerCompanyName settleTime pageSettleDetailVO
    showUpdateSettle lockStatus settlementApplyId orderId weight amount) isLastPage`,
  page_shop_flow: 'list(id auditType auditStatus createTime flowCompanyName content)',
  page_simple_proxy_user: `list(id status companyProxyName roleType address socialCreditCode proxyUserName proxyUserPhone companyName
    userRoleType userAddress userSocialCreditCode userName userPhone)`,
  page_transport_admin: `list(${transport}) isLastPage`,
  page_user_bank_flow: 'list(transtypeStr custorderid relationCode ordertime transamt tradeName sysAttachmentList(id name path))',
  page_vehicle_info: 'list(orderCode transportNo vehicleNo vehicleColor startAddress endAddress startTime endTime)',
  page_vehicle_order_info: `isLastPage list(subOrderCode vehicleNo subType subAmt createTime invoiceStatus buzId buzCode buzSecondId
    buzSecondCode)`,
  page_vehicle_sub_info: 'isLastPage list(vehicleNo vehicleColor subEndTime)',
  page_warehouse_address: `list(${yard})`,
  personal_bank_detail: `name bankOpenStatus bankUserId cardNumber cardStartTime cardEndTime province city area contactAddress job
    industrycategory industrycode workunit workaddress worktelephone zipcode mailbox bankCardNo bankName reserveMobile isLfUpdate
    sysCompanyBankInfoDTO(companyBankCode) id cardFrontAttachmentId cardBackAttachmentId cardFaceAttachmentId bwProvince provinceCode
    bwCity bwArea bwJd bwJdCode mobile bankCode preOpenStatus cardFrontAttachment(id path) cardBackAttachment(id path)
    cardFaceAttachment(id path)`,
  personal_detail: `id name cardNumber cardStartTime cardEndTime cardFrontAttachmentId cardBackAttachmentId cardFaceAttachmentId
    contactAddress bwProvince bwCity bwArea bwJd bwJdCode cardFrontAttachment(id path) cardBackAttachment(id path)
    cardFaceAttachment(id path) isUpdate preOpenStatus isLfUpdate bankUserId bankCardNo bankName bankCode reserveMobile job
    industrycategory industrycode province city area workunit workaddress worktelephone zipcode mailbox`,
  preview_detail: `id groupSet(titleGroup(columnName columnDesc columnValue visible) tailGroup(columnName columnDesc columnValue
    visible) contenTableGroup(tableMap(item(columnNameList(columnName columnDesc visible) columnValueList))))`,
  preview_detail_4mobile: 'image(path) pdf(id name path)',
  publish_auction_session: 'amt auctionSessionCode',
  publish_auction_session_buyer: 'amt auctionSessionCode',
  publish_dlvy_demand_apply: 'amt resourceCodeList',
  'push:todoMessage': `id readerStatus msgType jumpType orderId deliveryId transportId settleId quoteId quoteCode billId demandId
    appJumpUrl`,
  query_acution_end_win_msg: 'path',
  query_ad: 'picUrl link picName',
  query_article_channel_detail: 'title articleContent(content)',
  query_article_detail: 'title articleContent(content)',
  query_auction_detail: `id auctionSessionCode auctionSessionName status beginTime realEndTime companyName auctionCompanyName taxRate
    signUpDeposit bidType auctionContacts auctionMobile publishTime signUpEndTime auctionSaleServiceFeeEntrust auctionSaleServiceFeeBuyer
    auctionBuyServiceFeeEntrust auctionBuyServiceFeeBid remind isStar publicityStartPrice publicityWinBidMemeber publicityBidPrice
    auctionPeriodMinute delayPeriod lookerCount signUpCount bidPriceCount sysAttachmentList(id name path type size)
    winNoticeAttachment(id name path type size) auctionCompanySignUpList(companyId) auctionDishList(id breed spec weight weightUnit
    deliveryCity transportCity companyName resourceCompanyName estimatePrice dishType startPrice priceRange transactionPrice deliveryType
    deliveryDeadlineNote dangerFlag subject estimateAttachment(id name path type size))`,
  query_auction_session: `id auctionSessionCode auctionSessionName status companyName auctionCompanyId auctionCompanyName sessionSource
    isSpecify startAuctionEnrollNum publicityStartPrice remind auctionContacts auctionMobile beginTime endTime publishTime
    publicityWinBidMemeber publicityBidPrice previewTimeBegin previewTimeEnd previewAddress auctionSaleServiceFeeEntrust
    auctionSaleServiceFeeBuyer dangerFlag sysAttachmentList(id name path) auctionDishList(id dishCode breed grandBreed spec taxRate weight
    weightUnit dishType deliveryType startPrice priceRange remark sellerMaterialName deliveryCity estimatePrice
    estimateAttachment(id name path) ownershipMaterialAttachment(id name path) approvalMaterialAttachment(id name path)
    deliveryDeadlineNote subject dangerFlag auctionDishWinBidList(id offerTime offerPrice isWin orderCode orderId companyName))
    auctionDishWinBidList(id offerTime offerPrice isWin orderCode orderId companyName dishCode breed grandBreed spec taxRate weight
    weightUnit dishType deliveryType startPrice priceRange remark sellerMaterialName deliveryCity estimatePrice
    estimateAttachment(id name path) ownershipMaterialAttachment(id name path) approvalMaterialAttachment(id name path))
    auctionCompanySignUpList(${signUp}) auctionSessionSpecifyCompanyList(${bidder})`,
  query_auction_session_attach: 'typeStr sysAttachmentList(id name path)',
  query_auction_session_bid_price: 'curPrice recordList(auctionCompanyCode offerTime offerPrice statusStr)',
  query_auction_session_buyer: `id auctionSessionCode auctionSessionName status companyName auctionCompanyId auctionCompanyName
    sessionSource isSpecify startAuctionEnrollNum publicityStartPrice remind auctionContacts auctionMobile beginTime endTime publishTime
    bidType auctionBuyServiceFeeEntrust auctionBuyServiceFeeBid sysAttachmentList(id name path) auctionDishList(id dishCode breed
    grandBreed spec taxRate weight weightUnit dishType deliveryType startPrice priceRange remark buyerMaterialName transportCity
    deliveryDeadlineNote subject auctionDishWinBidList(id offerTime offerPrice isWin orderCode orderId resourceCompanyName))
    auctionDishWinBidList(id offerTime offerPrice isWin orderCode orderId resourceCompanyName dishCode breed grandBreed spec taxRate
    weight weightUnit dishType deliveryType startPrice priceRange remark buyerMaterialName transportCity) auctionCompanySignUpList(id
    address userName userPhone businessScope deposit hasDeposit isWin dishCode orderCode status resourceCompanyName)
    auctionSessionSpecifyCompanyList(${bidder})`,
  query_auction_session_sign_up_audit_detail: `id auctionSessionCode auctionSessionName status companyName auctionCompanyId
    auctionCompanyName sessionSource isSpecify startAuctionEnrollNum publicityStartPrice remind auctionContacts auctionMobile beginTime
    endTime publishTime publicityWinBidMemeber publicityBidPrice previewTimeBegin previewTimeEnd previewAddress
    auctionSaleServiceFeeEntrust auctionSaleServiceFeeBuyer dangerFlag bidType auctionBuyServiceFeeEntrust auctionBuyServiceFeeBid
    sysAttachmentList(id name path) auctionDishList(id dishCode breed grandBreed spec taxRate weight weightUnit dishType deliveryType
    startPrice priceRange remark sellerMaterialName deliveryCity estimatePrice estimateAttachment(id name path)
    ownershipMaterialAttachment(id name path) approvalMaterialAttachment(id name path) buyerMaterialName transportCity
    deliveryDeadlineNote subject dangerFlag auctionDishWinBidList(id offerTime offerPrice isWin orderCode orderId companyName
    resourceCompanyName)) auctionDishWinBidList(id offerTime offerPrice isWin orderCode orderId companyName resourceCompanyName dishCode
    breed grandBreed spec taxRate weight weightUnit dishType deliveryType startPrice priceRange remark sellerMaterialName deliveryCity
    estimatePrice estimateAttachment(id name path) ownershipMaterialAttachment(id name path) approvalMaterialAttachment(id name path)
    buyerMaterialName transportCity) auctionCompanySignUpList(${signUp}) auctionSessionSpecifyCompanyList(${bidder})`,
  query_bill_invoice_detail: freightInvoices,
  query_bill_pay_info_detail: `payAmount paidAmount waitPayAmount billServiceDiscountRate buyerPayServiceAmount
    buyerPaidServiceFeeAmount buyerWaitPayServiceAmount performanceBillAmount performanceQuoteAmount performanceStatus
    itemList(${freightPayment}) depositItemList(${freightPayment})`,
  query_bill_receipt_detail: freightReceipts,
  query_bill_settle_detail: freightSettlement,
  query_bill_settle_update_detail: freightSettlementChange,
  query_bill_sys_attach_detail: freightFiles,
  query_bill_vehicle_detail: `${dispatchedVehicle} suiTanWatch suiTanWatchType orderCode`,
  query_bill_watch_info: watchTask,
  query_breed_list: '*',
  query_car_type: '*',
  query_deliver_sign_apply: `orderId orderCode orderType orderWeight dishType deliveryType deliveryNo applyTime vehicleNos companyName
    mobile resourceCompanyName resourceMobile unSignApplyItemVOList(id breed spec deliveryCity transportCity baseCinderRetention
    unqualifiedMaterialType deliveryNum numUnit deliveryWeight weightUnit price deductionType deductionTypeStr) vehicleInfoList(${truck}
    isUsed fromBill) deliveryItemVOS(${deliveredItem})`,
  query_delivery_detail: `orderTransportWeight orderSignWeight orderDeliveryList(deliveryNo deliveryStatus orderDeliveryItemList(breed
    spec deliveryCity transportCity baseCinderRetention unqualifiedMaterialType deliveryNum deliveryWeight num weight numUnit weightUnit
    tareWeight grossWeight cinderWeight price oveForfeit thiForfeit obtForfeit othForfeit))`,
  query_delivery_detail_admin: `id deliveryNo orderId orderCode orderType orderTypeStr deliveryType deliveryTypeStr deliveryStatus
    applyTime deliveryNum deliveryWeight orderBuyerCompanyName orderSellerCompanyName vehicleNos remark lockStatus orderStatus
    showCancelBtn showSignBtn showSendGoodsBtn showEditSendGoodsBtn deliveryItemList(${deliveryItem}) vehicleInfoList(${truck})
    sysAttachmentList(id name path)`,
  query_dlvy_bill_detail: `billCode companyName billCompanyName quotePerson goodsName num deliveryPerson deliveryPhone receivePerson
    receivePhone deliveryTime endTime settleType amount startAddress endAddress carRemark competeType transportType demandPerson remark
    sysAttachmentList(id name path type size) itemList(${freightItem}) id demandCode quoteCompanyName`,
  query_dlvy_demand_detail: `id demandCode status companyName demandPerson businessType deliveryTime endTime publishDate goodsName
    deliveryMaterialName startAddress startProvince startCity startCounty startCode transportMaterialName endAddress endProvince endCity
    endCounty endCode num deliveryPerson deliveryPhone receivePerson receivePhone settleType settleTypeName amount carRemark competeType
    transportType isSpecify remark billCompanyName quotePerson weight transportCapacity confirmTransportCapacity quoteNums
    sysAttachmentList(id name path type size) specifyCompanyList(companyId companyName address operator operatorId operatorMobile
    businessScope) itemList(id breed spec weight waitWeight price maxPriceRate carType transportCapacity
    sysAttachmentList(id name path type size)) dlvyDemandQuote(${demandQuotes}) dlvyDemandQuoteConfirm(${demandQuotes})
    dlvyDemandQuoteWait(quoteNum transportCapacity dlvyQuoteVOList(id quoteCompanyName transportCapacity vehicleSize
    itemList(${freightItem}) vehicleList(${dispatchedVehicle})))`,
  query_dlvy_quote_detail: `id quoteCode billId billCode demandCode companyName billCompanyName quotePerson goodsName num
    deliveryPerson deliveryPhone receivePerson receivePhone deliveryTime endTime settleType amount startAddress endAddress carRemark
    competeType transportType demandPerson remark sysAttachmentList(id name path type size) itemList(${freightItem} competeType)
    vehicleList(${dispatchedVehicle}) waitConfirmVehicleList(${dispatchedVehicle}) newVehicleList(${dispatchedVehicle})
    receiptVehicleList(id vehicleNo vehicleColour driver idCard phone weight deliveryWeight transportWeight transportCinderWeight
    startTime endTime attachmentId canReject isReject sysAttachment(id name path type size)) settleVehicleList(id vehicleNo vehicleColour
    driver phone cardNumber settleWeight weightUnit depositFare settleAmount settleTotalPrice settleTotalAmount quotePrice)
    quoteCompanyName showComplainantBtn`,
  query_dlvy_settle_confirm: `billCode quoteCompanyName goodsName deliveryTime endTime deliveryPerson deliveryPhone receivePerson
    receivePhone settleType amount startAddress endAddress num carRemark remark sysAttachmentList(id name path) competeType transportType
    dlvySettleItemList(${quotedVehicle} settleAttachmentList(id name path))`,
  query_dlvy_settle_detail: `billId billCode companyName billCompanyName goodsName num deliveryPerson deliveryPhone receivePerson
    receivePhone settleType amount endTime deliveryTime startAddress endAddress carRemark remark orderCode
    sysAttachmentList(id name path type size) dlvySettleItemList(${settledVehicle} id weightUnit quotePrice)
    dlvyInvoiceInfos(id invoiceId invoiceNo invoiceCode invoiceNum invoiceAmount invoiceTime remark quoteId orderCode attachmentIds
    sysAttachment(id name path type size)) competeType transportType id quoteId settleAttachmentList(id name path)`,
  query_edit_settle_order: `orderCode createTime orderType taxRate remark companyName mobile resourceCompanyName resourceMobile
    orderSettlementItemAOList(breed spec deliveryCity baseCinderRetention unqualifiedMaterialType signNum signNumUnit signWeight
    signWeightUnit settleWeight weightUnit settlePrice settleAmount) invoiceInfos(invoiceId invoiceNo invoiceCode invoiceNum invoiceAmount
    invoiceTime remark attachmentIds startTime sysAttachment(id name path))`,
  query_goods_list: 'breed grandBreed',
  query_invoice: 'path',
  query_invoice_detail: `sumInvoiceNum sumInvoiceAmount orderInvoiceDetailList(invoiceId invoiceNo invoiceTime invoiceCode invoiceNum
    invoiceAmount status showViewBtn sysAttachmentList(id name path))`,
  query_lf_industry_code: '*',
  query_lf_industry_type: '*',
  query_lf_investment_type: '*',
  query_lf_job_type: '*',
  query_order_deliver_apply: `id orderCode orderType deliveryType createTime remark companyName mobile resourceCompanyName
    resourceMobile orderDeliveryApplyItemVOS(id breed spec sellerMaterialName deliveryCity buyerMaterialName transportCity
    baseCinderRetention unqualifiedMaterialType num numUnit weight weightUnit waitApplyNum waitApplyWeight amt materialName)`,
  query_order_detail: `orderAO(orderCode orderType createTime orderStatus companyName resourceCompanyName mobile resourceMobile
    buyerCompanySysAttachment(id name path) sellerCompanySysAttachment(id name path) deliveryType taxRate remark auctionSessionCode
    auctionSessionId weight sumAmt orderItemAOList(${orderItem}) contractAttachmentList(id name path)
    qualityCheckAttachList(id name path))`,
  query_order_detail_upload_confirm: `orderAO(orderCode createTime orderType orderStatus companyName resourceCompanyName mobile
    resourceMobile buyerCompanySysAttachment(id name path) sellerCompanySysAttachment(id name path) deliveryType taxRate remark
    auctionSessionCode auctionSessionId weight sumAmt orderItemAOList(${orderItem}) contractAttachmentList(id name path)
    qualityCheckAttachList(id name path))`,
  query_prov_company: '*',
  query_quote_invoice_detail: freightInvoices,
  query_quote_pay_info_detail: `receivableAmount receivedAmount waitReceivableAmount quoteServiceDiscountRate sellerPayServiceAmount
    sellerPaidServiceFeeAmount sellerWaitPayServiceFeeAmount performanceBillAmount performanceQuoteAmount performanceStatus
    receiveItemList(${freightPayment}) receiveDepositItemList(${freightPayment})`,
  query_quote_receipt_detail: freightReceipts,
  query_quote_settle_detail: freightSettlement,
  query_quote_settle_update_detail: freightSettlementChange,
  query_quote_sys_attach_detail: freightFiles,
  query_quote_vehicle_detail: `id vehicleNo vehicleColour carType driver phone cardNumber carHeadPhotoAttach(id path)
    drivingLicensePhotoAttach(id path) roadTransportAttach(id path) idCardEmblemPhotoAttach(id path) idCardPersonPhotoAttach(id path)
    driverLicensePhotoAttach(id path) roadTransportPermitPhotoAttach(id path) suiTanWatch suiTanWatchType`,
  query_quote_watch_info: watchTask,
  query_receipt_price: `data(id breed spec minPrice maxPrice minHomePrice maxHomePrice unit deliveryType buyerMaterialName
    transportCity taxRate remark companyId)`,
  query_receive_apply_detail: `buyerAccount(payGoodsAmount paidFinalAmount payServiceFeeAmount paidServiceFeeAmount)
    sellerAccount(receivableGoodsAmount receivedFinalAmount payServiceFeeAmount paidServiceFeeAmount) buyerServiceDiscountRate
    sellerServiceDiscountRate performanceAmount performanceSellerAmount performanceStatus showPayConfirm showPayConfirmSeller
    buyerPaymentItemList(${orderPayment}) sellerPaymentItemList(${orderPayment}) buyerDepositItemList(${orderPayment})
    sellerDepositItemList(${orderPayment})`,
  query_settle_confirm: `orderCode orderType companyName mobile resourceCompanyName resourceMobile settleTime remark taxRate
    invoiceReverseFlag weight amount settlementApplyId waitConfirmList(${settlementSum}) sysAttachmentList(id name path)
    waitUpdateConfirmVO(beforeWeight afterWeight beforeAmount afterAmount beforeSettleList(${settlementSum})
    afterSettleList(${settlementSum}) beforeAttachList(id name path) afterAttachList(id name path))`,
  query_settle_detail: `orderCode orderType settleTime settlementNo taxRate remark invoiceReverseFlag companyName mobile
    resourceCompanyName resourceMobile settleDetailVOList(${settlementSum} settleWeightUnit type) sysAttachmentList(id name path)
    settlementApplyId orderId weight amount`,
  query_settle_detail_update: `orderId orderCode orderType settlementApplyId settlementNo settleNo settleTime amount weight
    invoiceReverseFlag taxRate cityTax dishType buyerShopId companyName resourceCompanyName mobile resourceMobile remark
    sysAttachmentList(id name path) settleDetailVOList(id type breed spec baseCinderRetention unqualifiedMaterialType carNum
    startDeliveryTime deliveriedTime num numUnit weight weightUnit tareWeight grossWeight cinderWeight price deductionType
    deductionTypeStr oveForfeit thiForfeit obtForfeit othForfeit transportItemId transportNum transportNumUnit transportWeight
    transportWeightUnit settleWeight settleWeightUnit settlePrice settleAmount handAmount exclusiveTaxAmount vatPaid incomeTaxPaid
    surTaxPaid totalTaxPaid unVatPaid unIncomeTaxPaid unSurTaxPaid unTotalTaxPaid settlementPayment)`,
  query_settle_update_confirm_info: `billCode quoteCompanyName goodsName deliveryTime endTime deliveryPerson deliveryPhone
    receivePerson receivePhone settleType amount startAddress endAddress num carRemark remark sysAttachmentList(id name path)
    settleUpdateId beforeItem(dlvySettleItemList(${quotedVehicle})) afterItem(dlvySettleItemList(${quotedVehicle}))`,
  query_settlement_detail: `orderSettleWeight orderSettleAmount taxRate invoiceReverseFlag orderSettleAOList(settlementNo status
    orderSettlementItemAOList(breed spec baseCinderRetention unqualifiedMaterialType carNum tareWeight grossWeight cinderWeight weightUnit
    oveForfeit thiForfeit obtForfeit othForfeit settleWeight settlePrice settleAmount handAmount exclusiveTaxAmount vatPaid incomeTaxPaid
    surTaxPaid totalTaxPaid unVatPaid unIncomeTaxPaid unSurTaxPaid unTotalTaxPaid settlementPayment))`,
  query_shop_recommend: 'id companyName businessScope attachment(path compressPath)',
  query_sum_num_Info: 'totalNum waitNum unsignedNum exeNum settleNum waitInvoice completeNum failNum waitDeliveryNum',
  query_sum_order: `settleWeightStr settleAmountStr settleOrderCountStr userCountStr settleWeight settleAmount settleOrderCount
    userCount`,
  query_sys_attach_detail: `orderAttachList(id name path) deliveryAttachList(id name path) transportAttachList(id name path)
    invoceAttachList(id name path) receiveAttachList(id name path) settleAttachList(id name path) contractAttachment(id name path)
    qualityCheckAttachList(id name path) breachAttachList(id name path) bankAttachList(id name path)`,
  query_sys_record_log_detail: 'sysRecordLogList(userName lastAccess businessName result)',
  query_transport_detail_admin: transport,
  query_transportation_price: 'data(id startAddress endAddress carType price remark)',
  query_vehicle_info: 'id orderCode deliveryNo vehicleNo vehicleColour startAddress endAddress startTime endTime',
  query_wait_settle: toSettle,
  query_wait_settle_merge: toSettle,
  query_warehouse_address: yard,
  read: '*',
  red_packet_account_detail: 'accountId companyName reserveMobile redPacketBalance redPacketAmount usedRedPacketAmount',
  refund_order_amount_bank: 'orderId',
  resource_detail: `id resourceCode type status disabled companyId companyName contacts phone breed spec baseCinderRetention
    unqualifiedMaterialType num numUnit numNull weight weightUnit minTradeWeight maxTradeWeight minTradeWeightUnit price taxRate
    deliveryType deliveryEndTime transportEndTime startTime endTime remark attachments(id name path) sellerMaterialName deliveryCity
    buyerMaterialName transportCity shopId content deliveryTypeStr lockNum lockWeight startTimeStr endTimeStr`,
  resource_list: `data(id resourceCode type status disabled companyId companyName contacts phone breed spec baseCinderRetention
    unqualifiedMaterialType num numUnit numNull weight weightUnit minTradeWeight maxTradeWeight minTradeWeightUnit price taxRate
    deliveryType deliveryEndTime transportEndTime startTime endTime remark attachments(id name path) sellerMaterialName deliveryCity
    buyerMaterialName transportCity lockNum lockWeight deliveryTypeStr)`,
  resource_mall_list: `data(id resourceCode type status disabled companyId companyName contacts phone breed spec baseCinderRetention
    unqualifiedMaterialType num numUnit numNull weight weightUnit minTradeWeight maxTradeWeight minTradeWeightUnit price taxRate
    deliveryType deliveryEndTime transportEndTime startTime endTime remark attachments(id name path) sellerMaterialName deliveryCity)`,
  resource_save: '*',
  resource_submit: 'amt resourceCodeList',
  resource_up: 'amt resourceCodeList',
  resource_update: '*',
  same_name_account_funds_transfer: 'orderId',
  save_contract: 'code buzId',
  save_dlvy_demand_apply: 'amt resourceCodeList',
  save_dlvy_quote: 'amt resourceCodeList',
  save_sale_contract: 'code buzId',
  settle_order: `orderCode orderType createTime companyName mobile resourceCompanyName resourceMobile taxRate remark
    orderSettlementItemAOList(breed spec baseCinderRetention unqualifiedMaterialType signNum signNumUnit signWeight signWeightUnit
    settleWeight weightUnit settlePrice settleAmount)`,
  shop_info_detail: `id companyId companyName attachment(id name path) qrAttachment(id name path) introduction mainBusiness coverage
    businessScope contacts phone attentionOption attentionStatus taxConfig taxRate isUnFreeDepose`,
  shop_info_my_follow: 'id companyName attachment(id name path) businessScope followTime',
  shop_info_page: 'list(id companyName attachment(id name path) roleType)',
  shopping_cart_list: `companyName item(id resourceCode type status disabled companyId companyName contacts phone breed spec
    baseCinderRetention unqualifiedMaterialType num numUnit numNull weight weightUnit minTradeWeight maxTradeWeight minTradeWeightUnit
    price taxRate deliveryType deliveryEndTime transportEndTime startTime endTime remark attachments(id name path) sellerMaterialName
    deliveryCity mobile shopId lockNum lockWeight deliveryTypeStr startTimeStr endTimeStr content)`,
  shopping_cart_num: '*',
  shopping_cart_submit: 'amt resourceCodeList',
  sign_info_list: `data(id flowId status senderId sender ownCompanyName templateName relationCode createTime signEndTime signFirstName
    signFirstPhone signFirstCompany signSecondName signSecondContactModel signSecondCompany)`,
  start_sign_button_permission: '*',
  sui_tan_query_bill_vehicle_detail: 'id vehicleId vehicleNo vehicleColor suiTanWatch suiTanWatchType',
  sui_tan_watch_apply: 'amt resourceCodeList',
  telecom3_factors: '*',
  templateManage_queryMemberModelList: 'data(id templeteName sysTemplete)',
  tree_qor_user_web_menu_app: 'model childrenList(name)',
  update_delivery_send_goods_detail: shipment,
  user_detail: `userId mobile userName name registerProveType proveType proveTypeStr businessPermission customerId companyId
    companyName shopId bankUserId bankCardNo reserveMobile cardNumber taxRate portraitUrl`,
  user_login: user,
  user_page: 'list(id name mobile)',
  user_refresh_login: user,
  vehicle_sub_apply: 'amt resourceCodeList',
} satisfies Partial<Record<CommandName | '/auction/hall' | '/platform/api/attachment' | 'push:todoMessage', string>>
