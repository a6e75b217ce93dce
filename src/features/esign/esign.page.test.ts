/*
 * Takes contracts through the app's pages, from sending one out to signing, extending or
 * withdrawing it, and checks what the pages show as well as what the server's records hold. A test
 * starts the app for a phone number, then taps and fills by visible labels, while disturb, lose
 * and hold bend the server's replies. Server records are imported after startApp and read again
 * later, so they must be the live objects and not copies. Signing and authorising happen outside
 * the app, which fakeBrowser plays.
 */
import { expect, test } from 'vitest'
import { startApp, type App } from '../../../tests/memory'
import { replace } from '../../../tests/simulated'
import { agreedWith } from '@/features/trade/supplyConsent'
import { give } from '@/shell/stack'
import { serverTime, timestampToString } from '@/util/dates'

const [buyer, seller, dealer, person] = ['13800000001', '13800000002', '13800000003', '13800000007']
const centre = 'pages/Home/electronicSeal/index'

/** What the app opens in the phone's browser; there a button is pressed, and the user comes back to the app. Safari opens it at a tap only. */
function fakeBrowser(browser = 'Chrome') {
  const opened: string[] = []
  // One refusal for Safari makes the first opening return null, which sends openOutside to its
  // question; the opening after the tap on 打开 then succeeds.
  let refusals = browser === 'Safari' ? 1 : 0
  replace(globalThis, 'open', (address) => {
    // Compares before it counts down: 1 > 0 refuses, 0 > 0 lets the next call through.
    if (refusals-- > 0) return null
    opened.push(String(address))
    return window
  })
  return async (app: App, button: string) => {
    // Exactly one address may be waiting, so a page opened twice fails here. Taking it out below
    // leaves the list empty for the next press.
    await app.until(() => expect(opened).toHaveLength(1))
    const address = opened.pop()!
    expect(await (await fetch(address)).text()).toContain(button)
    await fetch(`${address}/${button}`, { method: 'POST' })
    // The requests above bypass the app, so this event is what tells it that the user is back and
    // that it has to ask the server again.
    document.dispatchEvent(new Event('visibilitychange'))
  }
}

const unsignedOrder = async () => (await import('../../../server/order/seeds')).seededOrders.unsigned

test('the buyer sends an order out to be signed, both sign, and the goods can go', async () => {
  const press = fakeBrowser()
  const app = await startApp(buyer)
  const order = await unsignedOrder()
  await app.open('pages/contractManage/index', { templeteType: 1, buzId: order.orderId, buzNo: order.orderCode })
  // Two quick taps must still lead to a single signing page.
  await app.doubleTap('发起电子签章')
  await app.shows('pages/contractManage/sign')
  // The template is one of the system's, so contractName adds the suffix.
  expect(app.value('合同名称')).toBe('废钢采购合同-系统模板')
  await app.fill('签署人', '', '常州瑞丰废旧物资有限公司')
  await app.tap('提交')
  await app.sees('签署人不能为空')
  await app.fill('签署人', '沈丽芳', '常州瑞丰废旧物资有限公司')
  // The buyer's own number on the other side passes the form, since contactFault looks at one
  // contact at a time. The server refuses it only after the confirmation.
  await app.fill('签署人联系方式', buyer, '常州瑞丰废旧物资有限公司')
  // Back from the browser, the server is asked again; what was typed stays.
  document.dispatchEvent(new Event('visibilitychange'))
  // Leaves time for the renewed answers to arrive. Had they overwritten the form, the complaint
  // about the same number further down would not come.
  await app.pass(1000)
  await app.tap('提交')
  await app.sees('可签署份数： 36')
  // The returned function lifts the disturbance. The confirmation has to stay open after the
  // failure, because 确定 is tapped again without a new 提交.
  const failed = app.disturb('e_sign_info_start_sign', { code: 500, mess: '签章服务繁忙' })
  await app.tap('确定')
  await app.sees('签章服务繁忙')
  failed()
  await app.tap('确定')
  await app.sees('不能使用同一联系方式')
  await app.tap('取消')
  await app.fill('签署人联系方式', seller, '常州瑞丰废旧物资有限公司')
  await app.tap('提交')
  // The second tap must not send a second contract; the count of flows for this order code below
  // proves it.
  await app.doubleTap('确定')
  await app.sees('发起成功')
  await app.shows('pages/Home/index')
  expect(order.orderStatus).toBe(33)
  const { flows } = await import('../../../server/esign/flows')
  expect(flows.filter(({ document }) => document.code === order.orderCode)).toHaveLength(1)
  // The starter comes first, as signParties orders them, and the other side bears the name typed
  // in place of the suggested one.
  expect(flows[0]!.signers.map(({ name }) => name)).toEqual(['周建国', '沈丽芳'])

  await app.open(centre)
  await app.tap('合同记录')
  // Each signer is chosen in turn. The order stays unfinished until both have pressed the button
  // outside, so the record is checked only after the loop.
  for (const signer of ['周建国 - 13800000001', '沈丽芳 - 13800000002']) {
    await app.tap('签署链接', order.orderCode)
    await app.shows('pages/Home/electronicSeal/sealDelay')
    await app.tap('提交')
    await app.sees('请选择签署人！')
    await app.tap(signer)
    await app.tap('提交')
    await app.shows(centre)
    await press(app, '完成签署')
  }
  await app.until(() => expect(app.rows()[0]).toContain('已完成'))
  expect(order).toMatchObject({ orderStatus: 3, contract: { file: { name: expect.stringContaining(order.orderCode) } } })
})

test.each([1, 'Y'])('a company may send out a contract where the server says %j, however long the address of its sender', async (may) => {
  const app = await startApp(buyer)
  const { orderId, orderCode } = await unsignedOrder()
  // At 35 characters it exceeds the 20 that contactFault allows for a typed address. It comes from
  // the server here, so its length must not block the form.
  const address = 'zhou.jianguo@hengcheng-steel.com.cn'
  const sender = { senderName: '周建国', mobile: address, ownCompanyName: '恒澄', contractUserName: '周建国', contractUserMobile: address }
  app.disturb('start_sign_button_permission', { code: 200, data: may })
  // With an empty list signingCompany finds no company, and the confirmation must come up all the
  // same.
  app.disturb('e_sign_info_use_info', { code: 200, data: { ...sender, senderId: 1, userId: 1, sealType: 1, list: [] } })
  await app.open('pages/contractManage/index', { templeteType: 1, buzId: orderId, buzNo: orderCode })
  await app.tap('发起电子签章')
  await app.tap('提交')
  await app.sees('可签署份数')
})

test('who is not told of the other side names it himself', async () => {
  const app = await startApp(buyer)
  const { orderId, orderCode } = await unsignedOrder()
  // Without this answer signParties fills the other side with empty strings, so the form opens but
  // cannot be submitted as it is.
  app.disturb('e_sign_info_signer_contract', { code: 500, mess: '服务繁忙' })
  await app.open('pages/contractManage/index', { templeteType: 1, buzId: orderId, buzNo: orderCode })
  await app.tap('发起电子签章')
  await app.tap('提交')
  await app.sees('签署人不能为空')
})

test('an employee whose contract went out without a reply sends another one, and takes the first one back', async () => {
  const app = await startApp('13800000006')
  const { unsigned: first, wonUnsigned: second } = (await import('../../../server/order/seeds')).seededOrders
  for (const { orderId, orderCode } of [first, second]) {
    await app.open('pages/contractManage/index', { templeteType: 1, buzId: orderId, buzNo: orderCode })
    await app.tap('发起电子签章')
    await app.shows('pages/contractManage/sign')
    await app.tap('提交')
    // Only the reply is lost: the server has the contract, though the app reports a network error.
    // That is why the first order can be withdrawn below.
    if (orderId === first.orderId) app.lose('e_sign_info_start_sign')
    await app.tap('确定')
    await app.sees(orderId === first.orderId ? '网络错误' : '发起成功')
  }
  await app.open(centre)
  await app.tap('合同记录')
  await app.tap('撤回', first.orderCode)
  await app.fill('撤销原因', '电话写错')
  await app.tap('提交')
  // 32 is the order whose contract was taken back, 33 the one still out for signing.
  await app.until(() => expect([first.orderStatus, second!.orderStatus]).toEqual([32, 33]))
})

test('who is asked to sign a contract finds it by his message', async () => {
  const app = await startApp(seller)
  const order = await unsignedOrder()
  const [{ actFor }, { contractOf }, { start }] = await Promise.all([
    import('../../../server/orders'),
    import('../../../server/order/contract'),
    import('../../../server/esign/flows'),
  ])
  const signers = order.parties.map(({ contact, mobile, name }) => ({ signName: contact, signPhone: mobile, signCompany: name }))
  // Started on the server directly, so the seller's app learns of the contract through the message
  // alone.
  start(contractOf(actFor(order, 0)), order.parties[0], '废钢采购合同', signers)
  await app.open('pages/Home/MsgList')
  await app.tap('买家已发起合同签署')
  await app.shows(centre)
  await app.tap('合同记录')
  // The list opens on contracts the user sent himself; this one came from the buyer.
  await app.tap('所有合同')
  await app.tap('签署链接', order.orderCode)
  await app.sees('沈丽华 - 13800000002')
})

test('who sent a contract extends it, reminds the other side and takes it back', async () => {
  const app = await startApp(buyer)
  const { flows } = await import('../../../server/esign/flows')
  await app.open(centre)
  await app.tap('合同记录')
  await app.until(() => expect(app.rows()[0]).toContain('签署中'))
  const flow = flows.find(({ status, sender }) => status === 0 && sender.userId === 1)!
  // Kept before the extension, because the flow found above is changed in place.
  const deadline = flow.signEndTime

  await app.tap('延期')
  await app.tap(timestampToString(deadline))
  // The picker is confirmed as it stands. The days from delayDays begin after the old deadline, so
  // even the first one moves it.
  await app.tap('确认')
  await app.tap('提交')
  await app.sees('延期成功')
  await app.shows(centre)
  // The chosen day counts in full, up to its last second.
  expect(serverTime(flow.signEndTime)).toContain('23:59:59')
  expect(flow.signEndTime).toBeGreaterThan(deadline)

  await app.tap('催签')
  await app.doubleTap('提交')
  await app.sees('已向未签署的签署人发送提醒')
  await app.shows(centre)

  await app.tap('撤回')
  await app.tap('提交')
  await app.sees('撤销原因不能为空！')
  await app.fill('撤销原因', '单价写错')
  await app.tap('提交')
  await app.sees('撤销成功')
  await app.until(() => expect(app.rows()[0]).toContain('已撤销'))
  const { orders } = await import('../../../server/orders')
  expect(orders.find(({ orderCode }) => orderCode === flow.document.code)!.orderStatus).toBe(32)
})

test('the records answer what the filter asks, and a reset leads back to the own ones', async () => {
  const app = await startApp(seller)
  await app.open(centre)
  await app.tap('合同记录')
  await app.tap('所有合同')
  await app.until(() => expect(app.text('.contract-record')).toContain('发起人： 周建国'))
  await app.tap('筛选')
  await app.tap('已拒签')
  // Part of a name is enough: 沈 has to find 沈丽华.
  await app.fill('发起人', '沈')
  await app.tap('查询')
  // Collects the rows that miss the status or the sender, and waits until none is left.
  await app.until(() => expect(app.rows().filter((row) => !row.includes('已拒签') || !row.includes('发起人： 沈丽华'))).toEqual([]))
  await app.tap('筛选')
  await app.fill('发起人', '')
  await app.tap('签署中')
  await app.tap('查询')
  await app.until(() => expect(app.rows()[0]).toContain('签署中'))
  await app.tap('筛选')
  await app.tap('重置')
  await app.until(() => expect(app.rows().join()).toContain('已完成'))
  // The reset clears more than the filter: it also leaves 所有合同, chosen above, for the user's own
  // contracts.
  expect(app.text('[aria-selected=true]')).toContain('我发起的')
})

test('a lapsed authorisation is renewed outside, and the seals are there again', async () => {
  const press = fakeBrowser('Safari')
  const app = await startApp(dealer)
  await app.open(centre)
  await app.tap('企业授权')
  // Page parameters travel as text, hence 'true' and not true.
  expect(await app.shows('pages/Home/electronicSeal/companyAuth')).toEqual({ companyReAuth: 'true' })
  await app.fill('营业执照名称', '')
  await app.tap('提交')
  await app.sees('营业执照名称不能为空！')
  await app.fill('营业执照名称', '金坛区老周废钢经营部')
  await app.doubleTap('提交')
  // This tap is the one that lets Safari open the page, after the refused first attempt.
  await app.tap('打开')
  await app.shows(centre)
  await press(app, '完成认证')
  await app.sees('合同专用章')
  await app.lacks('企业授权')
})

const refusal = { code: 500, mess: '暂无相关信息' }

// The service may say that it knows nobody either by an error or by a success without data; both
// must lead to the personal authorisation.
test.each([refusal, { code: 200, mess: '', data: null }])('who has no standing at the service yet begins there: %j', async (reply) => {
  const app = await startApp(person)
  app.disturb('auth_base_info', reply)
  await app.open(centre)
  await app.tap('个人认证')
  expect(await app.shows('pages/Home/electronicSeal/personAuth')).toEqual({ personAuth: 'false' })
  expect(app.value('姓名')).toBe('王阿根')
})

test('who is told of no seals renews his authorisation, unless nobody says that it has lapsed', async () => {
  const app = await startApp(dealer)
  app.disturb('auth_sign_company_pic_url', refusal)
  // Seals and expiry are both refused at first, so nothing says that an authorisation ever
  // existed. Lifting only this one shows that a known lapse is enough to offer the renewal, even
  // without seals.
  const tellExpiry = app.disturb('auth_info', refusal)
  await app.open(centre)
  await app.sees('暂未认证e签宝企业')
  tellExpiry()
  document.dispatchEvent(new Event('visibilitychange'))
  await app.tap('企业授权')
  await app.shows('pages/Home/electronicSeal/companyAuth')
})

test('a person agrees alone that a company invoices in his place; orders are for companies to send out', async () => {
  const app = await startApp(person)
  const { consentOf } = await import('../../../server/consents')
  const consent = consentOf(7, 107)
  const agreement = { templeteType: 30, contractType: 30, buzId: consent.buzId, buzNo: consent.buzNo }
  const { boughtFromPerson } = (await import('../../../server/order/seeds')).seededOrders
  await app.open('pages/contractManage/index', { templeteType: 2, buzId: boughtFromPerson.orderId })
  await app.tap('发起电子签章')
  await app.sees('个人用户不支持发起电子签章')
  app.back()
  // Whichever of these answers fails, the person must still be told that orders are not his to
  // send. Each disturbance is mended before the next, so that one fails at a time.
  for (const command of ['start_sign_button_permission', 'templateManage_queryMemberModelList', 'preview_detail'] as const) {
    const mend = app.disturb(command, { code: 500, mess: '未授权', data: null })
    await app.open('pages/contractManage/index', { templeteType: 2, buzId: boughtFromPerson.orderId })
    await app.sees('未授权')
    await app.tap('发起电子签章')
    await app.sees('个人用户不支持发起电子签章')
    mend()
    app.back()
  }

  // The company's name is handed over beside the address parameters; contractName puts it where
  // 系统模板 stood.
  await app.open('pages/contractManage/index', agreement, give(agreedWith, { companyName: '苏州运河边再生资源有限公司' }))
  // The tap comes while the permission is still unknown. It has to wait for the answer and then go
  // on, not be refused or lost.
  const answer = app.hold('start_sign_button_permission')
  await app.tap('发起电子签章')
  answer()
  await app.shows('pages/contractManage/sign')
  expect(app.value('合同名称')).toBe('同意反向开票协议-苏州运河边再生资源有限公司')
  // signParties returns the person alone, so there is no other side to show.
  await app.lacks('签署方：')
  await app.tap('提交')
  await app.tap('确定')
  await app.shows('pages/Home/index')
  expect(consent.signStatus).toBe(1)
  const { flows, sign } = await import('../../../server/esign/flows')
  // One signature completes the agreement, taking signStatus from 1, sent, to 2.
  sign(flows[0]!, flows[0]!.signers[0]!)
  expect(consent.signStatus).toBe(2)
})
