// The platform's own advertisements: a drawn picture each, and the web page behind it.
import type { Banner } from '../src/commands/homeRecords'
import { storeFile } from './files'
import { webPage } from './webPages'

/**
 * The button grows with its label: a full-width character at font size 24 is 24 wide, and 22 is
 * left free at either end. For 查看收货钢厂 that is 6 × 24 + 44 = 188, with the text starting at 44 + 22
 * = 66. The strings go in as markup, so an & or < in them has to be written as an entity.
 */
const words = (title: string, line: string, action: string, tone: string) => `
  <text x="44" y="96" font-size="46" font-weight="700" fill="#fff">${title}</text>
  <text x="46" y="142" font-size="25" fill="#fff" fill-opacity=".86">${line}</text>
  <rect x="44" y="172" width="${action.length * 24 + 44}" height="46" rx="23" fill="#fff"/>
  <text x="66" y="203" font-size="24" font-weight="600" fill="${tone}">${action}</text>`

/**
 * SVG paints in document order, so the gradient comes first, then the art, then the words on top.
 * The art is drawn in the coordinates of this 732 × 260 box. The first stop has no offset and so
 * counts as 0. The fixed id g does not clash, because each picture is stored as a file of its own.
 */
const picture = (from: string, to: string, art: string, text: string) => `
<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 732 260" width="732" height="260" font-family="system-ui, 'PingFang SC', 'Noto Sans CJK SC', sans-serif">
  <defs><linearGradient id="g" x1="0" y1="0" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>
  <rect width="732" height="260" fill="url(#g)"/>${art}${text}
</svg>`

/** A crane's magnet lifts cut plate off the heap. */
const magnet = `
  <circle cx="600" cy="110" r="150" fill="#fff" fill-opacity=".09"/>
  <path d="M470 34h262" stroke="#fff" stroke-opacity=".5" stroke-width="8"/><path d="M596 34v58" stroke="#fff" stroke-width="5"/>
  <path d="M548 128a48 36 0 0 1 96 0z" fill="#ffd27a"/><rect x="538" y="126" width="116" height="15" rx="7" fill="#f0a63a"/>
  <g fill="#dceafa"><rect x="548" y="146" width="40" height="13" transform="rotate(9 568 152)"/><rect x="596" y="145" width="52" height="11" transform="rotate(-7 622 150)"/><rect x="572" y="163" width="46" height="12" transform="rotate(-16 595 169)"/></g>
  <path d="M452 260c20-34 46-24 62-42 20-18 44 4 66-10 24-14 48 2 66-6 30-10 62 20 86 24v34z" fill="#0d3f7d" fill-opacity=".55"/>
  <g fill="#9fc4ec"><rect x="500" y="226" width="62" height="11" transform="rotate(-12 530 231)"/><rect x="574" y="222" width="34" height="24" transform="rotate(18 591 234)"/><rect x="628" y="230" width="70" height="10" transform="rotate(8 663 235)"/></g>`

/** The week's price, on its way up. */
const chart = `
  <path d="M440 210h260M440 160h260M440 110h260M440 60h260" stroke="#fff" stroke-opacity=".12" stroke-width="2"/>
  <path d="M448 192l44-22 42 12 44-48 42 14 46-56 32-14V210H448z" fill="#ff9d5c" fill-opacity=".22"/>
  <path d="M448 192l44-22 42 12 44-48 42 14 46-56 32-14" fill="none" stroke="#ffb26b" stroke-width="7" stroke-linecap="round" stroke-linejoin="round"/>
  <circle cx="698" cy="78" r="11" fill="#fff"/><circle cx="698" cy="78" r="6" fill="#e8541e"/>`

/** A loaded tipper on the road. */
const truck = `
  <circle cx="606" cy="84" r="44" fill="#fff" fill-opacity=".16"/>
  <path d="M400 222h332" stroke="#fff" stroke-opacity=".4" stroke-width="6"/><path d="M430 240h46M520 240h46M610 240h46M700 240h32" stroke="#fff" stroke-opacity=".4" stroke-width="5"/>
  <path d="M448 122h156v68H462z" fill="#f5f9f7"/><path d="M448 122c12-22 34-12 46-24 16-12 32 6 48-4 20-10 34 14 62 28z" fill="#7d8c97"/>
  <path d="M612 128h46l34 34v32h-80z" fill="#ffd27a"/><path d="M624 138h29l22 24h-51z" fill="#1c5a44"/>
  <path d="M452 190h244v10H452z" fill="#153f31"/><g fill="#153f31" stroke="#f5f9f7" stroke-width="6"><circle cx="494" cy="204" r="18"/><circle cx="542" cy="204" r="18"/><circle cx="656" cy="204" r="18"/></g>`

/**
 * Keeps only the path of the stored file, which is what the picture's address and the links
 * between the pages are made of.
 */
const store = (name: string, type: string, body: string) => storeFile(name, type, body).path

/**
 * Stores three files per call: the rules page, the picture and the page that the banner opens.
 */
function banner(picName: string, art: string, paragraphs: string[], rules: string[]): Banner {
  // The rules come first, because the main page needs their path for its link. The list is
  // numbered by the browser, so the order of the array is what readers see as 1, 2, 3.
  const more = store('rules.html', 'text/html; charset=utf-8', webPage('活动细则', `<ol>${rules.map((rule) => `<li>${rule}</li>`).join('')}</ol>`))
  const text = paragraphs.map((paragraph) => `<p>${paragraph}</p>`).join('')
  // The name serves twice, as the banner's own and as the title of the page behind it.
  return {
    picName,
    picUrl: store('banner.svg', 'image/svg+xml', art),
    link: store('index.html', 'text/html; charset=utf-8', webPage(picName, `${text}<p><a href="${more}">查看活动细则</a></p>`)),
  }
}

/**
 * Built once, when the module loads, so these three calls store nine files. In each call the last
 * argument of words repeats the gradient's first colour, so that the label on the white button
 * matches the background; change both together.
 */
export const banners: Banner[] = [
  banner(
    '钢厂直采 现款现货',
    picture('#2b7de0', '#53b1fb', magnet, words('钢厂直采', '过磅即结算，当天到账', '查看收货钢厂', '#2b7de0')),
    ['六家长三角钢厂在平台直接收货，过磅、质检、结算全程在线。', '货款由银行存管账户支付，验收合格当天到账。'],
    ['以钢厂地磅的净重结算。', '扣杂按质检单执行，双方可在 24 小时内复议。', '单车不少于 20 吨。'],
  ),
  banner(
    '本周重废行情',
    picture('#1d2a3f', '#3d5273', chart, words('本周重废行情', '华东重废均价上调 30 元/吨', '看完整报价', '#1d2a3f')),
    ['本周华东重废（厚度 ≥ 8mm）到厂均价 2,680 元/吨，较上周上调 30 元。', '中废、剪切料跟涨 10 至 20 元，钢筋切头持平。'],
    ['价格均为含税到厂价。', '每周一上午 9 点更新。'],
  ),
  banner(
    '拉废钢 找好车',
    picture('#17725a', '#3fb58a', truck, words('拉废钢 找好车', '回单在线签，运费按时结', '发布用车需求', '#17725a')),
    ['九百多辆 9.6 米、13 米高栏车常跑沿江钢厂。', '在途位置随时可看，回单拍照上传即可结算。'],
    ['车辆须有道路运输证。', '运费在货主确认回单后 3 个工作日内支付。'],
  ),
]
