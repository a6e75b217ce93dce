/*
 * Makes up the news section: daily price reports, price changes of steel mills and fixed texts,
 * all dated backwards from the moment the module loads. The three sources are joined once into one
 * list with ids, and the handlers only read it. Lists carry titles and dates, and the text of an
 * article is fetched separately by its id. Dates do not move on while the server runs, so a report
 * titled as today's ages until the next start.
 */
import { agreementText } from '../agreementTexts'
import { Refusal, type GuestHandlers, type Handlers } from '../handler'
import { pageOf } from '../records'

interface StoredArticle {
  id: number
  channelId: number
  title: string
  publishTime: string
  content: string
}

const channels = [
  { id: 2, name: '废钢行情' },
  { id: 3, name: '平台公告' },
  { id: 4, name: '钢厂调价' },
  { id: 5, name: '政策法规' },
  { id: 6, name: '行业观察' },
]

const day = (daysAgo: number) => new Date(Date.now() - daysAgo * 86_400_000)
/**
 * The Swedish locale writes dates as YYYY-MM-DD, which chineseDay cuts by position. The fixed time
 * zone gives the Chinese date whatever zone the machine is in.
 */
const dateOf = (daysAgo: number) => day(daysAgo).toLocaleDateString('sv', { timeZone: 'Asia/Shanghai' })
/**
 * Number drops the leading zeros: 2030-03-05 becomes 3月5日.
 */
const chineseDay = (daysAgo: number) => `${Number(dateOf(daysAgo).slice(5, 7))}月${Number(dateOf(daysAgo).slice(8))}日`

/**
 * Texts go into the HTML as they are, here and in table, so a character such as < in them would be
 * read as markup.
 */
const paragraphs = (...texts: string[]) => texts.map((text) => `<p>${text}</p>`).join('')

const table = (head: string[], rows: (string | number)[][]) =>
  `<table><tr>${head.map((cell) => `<th>${cell}</th>`).join('')}</tr>${rows.map((row) => `<tr>${row.map((cell) => `<td>${cell}</td>`).join('')}</tr>`).join('')}</table>`

/**
 * The arrow carries the sign, so the number is shown without one: -10 gives ↓10, and 0 gives 平.
 */
const signed = (change: number) => (change > 0 ? `↑${change}` : change < 0 ? `↓${-change}` : '平')

/** How the price of heavy scrap moved, day by day, today first. */
const moves = [10, 0, 20, 10, 0, -10, -20, 0, 10, 30, 20, 0, 0, -10, 0, -30, -20, 0, 10, 0, 20, 0, -10, 10, 0]

const moods = {
  up: {
    text: '沿江钢厂今日到货量低于日耗，部分钢厂上调采购价吸引货源。基地捂货心态有所抬头，成交以现款现结为主。',
    outlook: '成材库存连续下降，钢厂补库意愿较强，预计明日废钢市场稳中偏强运行。',
  },
  down: {
    text: '期货盘面走低，电炉利润收窄，个别电炉企业缩短生产时段。基地出货意愿增强，场地到货明显增加。',
    outlook: '需求端暂无明显改善，预计明日市场稳中趋弱，建议按需采购、快进快出。',
  },
  flat: {
    text: '各地基地正常收货，钢厂到货与日耗基本持平，报价以稳为主，个别料型随质量小幅浮动。',
    outlook: '市场观望气氛较浓，预计明日价格仍以稳为主。',
  },
}

/**
 * The position in moves is the age in days, so a further number adds a report that is one day
 * older.
 */
const reports = moves.map((move, daysAgo) => {
  // 2610 is today's price, and each earlier one is found by taking back the moves made since. With
  // 10, 0 and 20 as the latest moves, yesterday's price is 2600, that of two days ago also 2600,
  // and that of three days ago 2580. So each title agrees with the next day's move.
  const price = 2610 - moves.slice(0, daysAgo).reduce((sum, later) => sum + later, 0)
  const mood = moods[move > 0 ? 'up' : move < 0 ? 'down' : 'flat']
  // The other prices keep a fixed distance from heavy scrap in Suzhou: when that is 2610,
  // Changzhou shows 2590 and medium scrap in Wuxi 2500.
  const rows = [
    ['重废（≥6mm）', '苏州', price, signed(move)],
    ['重废（≥6mm）', '常州', price - 20, signed(move)],
    ['中废（4-6mm）', '无锡', price - 110, signed(move)],
    ['剪切料', '苏州', price - 60, signed(move)],
    ['钢筋切头', '南京', price + 70, signed(Math.trunc(move / 2))],
  ]
  return {
    channelId: 2,
    daysAgo,
    title: `${chineseDay(daysAgo)}华东重废${price}元/吨，${move > 0 ? `涨${move}元` : move < 0 ? `跌${-move}元` : '持平'}`,
    content: `${paragraphs(mood.text)}<h3>主流价格（元/吨，不含税）</h3>${table(['料型', '地区', '价格', '涨跌'], rows)}<h3>后市</h3>${paragraphs(mood.outlook)}`,
  }
})

const mills = ['苏州沙澄特钢', '唐山滦澄钢铁', '常州武澄钢铁', '南通海澄不锈', '马鞍山江澄重工', '淮安运澄特钢']

/**
 * The position of a mill sets its date, two days further back each time, and shifts its prices by
 * 10. The second mill, with a change of -30, pays 2700 - 30 + 10 = 2680 for the best grade.
 */
const adjustments = mills.map((mill, index) => {
  // The changes belong to the mills by position, so another mill needs another number here;
  // without it the prices would become NaN. No change is 0, as the texts know only up and down.
  const change = [20, -30, 20, 50, -20, 30][index]!
  return {
    channelId: 4,
    daysAgo: index * 2,
    title: `${mill}${chineseDay(index * 2)}起废钢采购价${change > 0 ? '上调' : '下调'}${Math.abs(change)}元/吨`,
    content:
      paragraphs(
        `${mill}自${chineseDay(index * 2)}零时起调整废钢采购价，各料型统一${change > 0 ? '上调' : '下调'}${Math.abs(change)}元/吨，以过磅时间为准。已签订单按原合同价执行。`,
      ) +
      table(
        ['料型', '调整后（元/吨）'],
        [
          ['特级重废', 2700 + change + index * 10],
          ['一级重废', 2640 + change + index * 10],
          ['二级剪切料', 2560 + change + index * 10],
        ],
      ) +
      paragraphs('装车前请与钢厂磅房确认排队情况，夹带密封容器、油污超标的车辆将被整车退回。') +
      // Whoever pastes a text from elsewhere pastes such addresses, too.
      '<p><img src="http://[" alt=""></p>',
  }
})

/**
 * Within each channel the newest has to come first, because nothing sorts the articles by date
 * later. The channelId must be one of those in channels for the article to appear under a listed
 * channel.
 */
const others: { channelId: number; daysAgo: number; title: string; content: string }[] = [
  {
    channelId: 3,
    daysAgo: 0,
    title: '关于本周日凌晨系统升级的公告',
    content: paragraphs(
      '尊敬的会员：',
      '为提升结算和提现的处理速度，平台将于本周日 00:00 至 06:00 进行系统升级。升级期间，网银充值、提现和电子签章暂停使用，下单、派车和签收不受影响。',
      '升级前已提交的提现申请将在升级结束后按顺序处理，周一 09:00 前到账。给您带来不便，敬请谅解。',
    ),
  },
  {
    channelId: 3,
    daysAgo: 2,
    title: '运费在线支付上线，司机当日收款',
    content: paragraphs(
      '即日起，货主确认运输完成后，可以在运单的“付款信息”中直接支付运费，款项当日划入承运商的存管账户。',
      '首次使用前，请先在“账户信息”中完成账户开通并绑定银行卡。',
    ),
  },
  {
    channelId: 3,
    daysAgo: 5,
    title: '诚信金标准调整通知',
    content: `${paragraphs('为方便中小商户开店，自下月一日起调整店铺诚信金标准，已缴纳的差额将自动解冻。')}${table(
      ['商户类型', '原标准', '新标准'],
      [
        ['一般纳税人', '10 万元', '5 万元'],
        ['个体工商户', '1 万元', '5000 元'],
        ['物流供应商', '5 万元', '2 万元'],
      ],
    )}`,
  },
  {
    channelId: 3,
    daysAgo: 9,
    title: '请核对过磅单照片，谨防冒用磅单',
    content: `${paragraphs('近期有会员反映收到重复使用的过磅单照片。签收前请核对以下内容：')}<ul><li>车牌号与派车信息一致；</li><li>过磅时间在装车时间之后；</li><li>毛重、皮重、净重相符，扣杂有双方签字。</li></ul>${paragraphs('发现异常请先不要签收，并在订单中提交投诉。')}`,
  },
  {
    channelId: 3,
    daysAgo: 13,
    title: '竞价中心新增“按一口价”场次',
    content: paragraphs('发起场次时可以选择按单价或按一口价竞价。一口价场次适合拆除项目、整批设备等不便过磅的标的。'),
  },
  {
    channelId: 3,
    daysAgo: 17,
    title: '雨雪天气运输安全提醒',
    content: paragraphs('受冷空气影响，沿江地区近日有雨雪。请承运商检查车辆轮胎和篷布，合理安排装车，遇道路结冰暂停运输并及时告知货主。'),
  },
  {
    channelId: 3,
    daysAgo: 22,
    title: '电子签章有效期到期提醒',
    content: paragraphs('签章到期后将无法签署合同。请在到期前三十日内，在“我的电子签章”中办理延期，延期不影响已签署的合同。'),
  },
  { channelId: 3, daysAgo: 28, title: '平台客服电话服务时间调整', content: paragraphs('自本月起，客服热线服务时间调整为每日 07:30 至 21:00，节假日不休息。') },
  {
    channelId: 3,
    daysAgo: 34,
    title: '在途监控服务免费体验活动',
    content: paragraphs('活动期间首次开通在途监控的企业，可免费监控十个车次。开通后，货主和承运商都能看到车辆位置和预计到达时间。'),
  },
  {
    channelId: 3,
    daysAgo: 41,
    title: '关于规范上传资质材料的通知',
    content: paragraphs('营业执照、道路运输许可证等材料请上传彩色原件照片，四角完整、文字清晰。复印件需加盖公章。'),
  },
  {
    channelId: 5,
    daysAgo: 3,
    title: '反向开票怎么开？向自然人收购废钢的五个要点',
    content: `<ol><li>出售者是自然人，且连续十二个月销售额不超过规定限额；</li><li>开票前与出售者签订反向开票协议，留存身份和货物来源证明；</li><li>发票上注明“报废产品收购”字样；</li><li>次月申报期内为出售者代办税费申报；</li><li>合同、磅单、付款记录和发票的金额、数量应当一致。</li></ol>`,
  },
  {
    channelId: 5,
    daysAgo: 11,
    title: '再生钢铁原料验收：夹杂物和密封容器如何扣罚',
    content: paragraphs('验收时先目测、后抽检。夹杂物按实际重量扣除，混入密封容器、易燃易爆物品的整车拒收。买卖双方应在合同中写明扣杂办法，以减少争议。'),
  },
  {
    channelId: 5,
    daysAgo: 19,
    title: '货车装载废钢，哪些情形属于超限',
    content: paragraphs('车货总重、总长、总宽、总高任何一项超过限值即为超限运输。散装废钢应当加盖篷布并捆扎牢固，防止沿途散落。'),
  },
  {
    channelId: 6,
    daysAgo: 1,
    title: '走进加工基地：一台剪切机如何多挣三十元',
    content: `<p><img src="/img/goods-12.svg" alt="堆场上的废钢"></p>${paragraphs('把长料剪到一米五以内，每吨能多卖三十到五十元；把薄料和厚料分开堆放，钢厂验收时少扣半个点。在常州的一家加工基地，负责人给我们算了这样一笔账。', '“机器不贵，贵的是分得细。”他说，分拣工每天开工前要先认料：哪些是船板，哪些是机件，哪些混了铜铝。')}`,
  },
  {
    channelId: 6,
    daysAgo: 8,
    title: '年末备货，基地和钢厂各有什么算盘',
    content: paragraphs('临近年末，钢厂希望把库存提高到十五天以上，基地则担心节后价格回落，倾向于快进快出。双方的共识是：合同可以早签，价格随行就市。'),
  },
  {
    channelId: 6,
    daysAgo: 16,
    title: '返程车配货：一趟废钢省下的两百公里空驶',
    content: paragraphs('送完钢材的货车，回程捎一车废钢，司机多一份收入，货主省一成运费。承运商建议货主提前一天发布需求，最容易配到返程车。'),
  },
]

/**
 * Ids follow the position: the 25 reports get 601 to 625, the six mills 626 to 631, and the other
 * texts start at 632. An entry added in the middle shifts all later ids, so links to them would
 * open a different article. Each channel draws on just one of the three lists, which is why
 * joining them without sorting keeps every channel in order. publishTime takes the place of
 * daysAgo, which is not stored.
 */
const articles: StoredArticle[] = [...reports, ...adjustments, ...others].map(({ daysAgo, ...article }, index) => ({
  id: 601 + index,
  ...article,
  publishTime: dateOf(daysAgo),
}))

export const guestHandlers: GuestHandlers = {
  // The channelId picks an agreement text here, not one of the news channels above.
  query_article_channel_detail: ({ channelId }) => agreementText(channelId),

  // Looks in all channels, as an id is unique across them. The text is wrapped in an inner object,
  // unlike the flat entries of the list.
  query_article_detail({ id }) {
    const article = articles.find((one) => one.id === id)
    if (!article) throw new Refusal('该资讯已下架')
    return { title: article.title, articleContent: { content: article.content } }
  },
}

export const handlers: Handlers = {
  // Channel 1 is the parent of the news channels and has no articles of its own; any other channel
  // has no children, so it gets an empty list.
  channel_list_web: ({ channelId }) => (channelId === 1 ? channels : []),

  article_list_web({ channelId, searchKey = '', ...page }) {
    // The search covers titles only, not the text, and ignores spaces around the key. The filter
    // keeps the order of articles, so matches stay newest first.
    const found = articles.filter((article) => article.channelId === channelId && article.title.includes(searchKey.trim()))
    // The content is left out to keep the list small; the id is what query_article_detail needs to
    // fetch it. Only the entries of the page are passed on, under data.
    return { data: pageOf(found, page).list.map(({ id, title, publishTime }) => ({ id, title, publishTime })) }
  },
}
