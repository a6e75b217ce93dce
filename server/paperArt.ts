// Photos of trucks and of their drivers' papers, drawn for the stand-in's registries.

const lines = (x: number, y: number, widths: number[], fill = '#8d9aa8') =>
  widths.map((width, row) => `<rect x="${x}" y="${y + row * 26}" width="${width}" height="9" rx="4" fill="${fill}" fill-opacity=".55"/>`).join('')

const person = (x: number, y: number, tone: string) =>
  `<g transform="translate(${x} ${y})"><rect width="84" height="104" fill="#dfe8f0"/><path d="M8 104c2-30 18-38 34-38s32 8 34 38z" fill="${tone}"/><circle cx="42" cy="42" r="21" fill="#e6bd9c"/><path d="M20 40c0-30 44-30 44 0-8-9-30-13-44 0z" fill="#2a2f36"/></g>`

const stamp = (x: number, y: number) =>
  `<g fill="none" stroke="#cf3b34" stroke-opacity=".75" stroke-width="4"><circle cx="${x}" cy="${y}" r="32"/><path d="M${x} ${y - 15}l9 27-23-17h28l-23 17z" stroke-width="2"/></g>`

const card = (ground: string, title: string, rest: string) =>
  `<rect width="360" height="240" fill="#6d7681"/><rect x="12" y="14" width="336" height="212" rx="12" fill="${ground}"/><text x="32" y="50" font-size="19" fill="#2b3440" font-family="sans-serif">${title}</text>${rest}`

const tones = ['#35516e', '#5d6a3c', '#7b3f3a', '#46535f']

function truck(seed: number): string {
  const paint = ['#2e74b8', '#c8442f', '#e5a520', '#3c7d57', '#dfe4e8'][seed % 5]
  return `<rect width="360" height="240" fill="#cfe0ee"/><rect y="186" width="360" height="54" fill="#8f897f"/><rect x="92" y="30" width="176" height="160" rx="12" fill="${paint}"/><path d="M106 58h148v56H106z" fill="#22303c"/><path d="M112 64h60l-18 44h-42z" fill="#fff" fill-opacity=".16"/><rect x="106" y="126" width="148" height="26" rx="4" fill="#1f272f" fill-opacity=".65"/><circle cx="118" cy="166" r="10" fill="#fff6d8"/><circle cx="242" cy="166" r="10" fill="#fff6d8"/><rect x="146" y="158" width="68" height="20" rx="3" fill="#f2b822" stroke="#1b2129"/><rect x="96" y="188" width="34" height="28" rx="6" fill="#1b2129"/><rect x="230" y="188" width="34" height="28" rx="6" fill="#1b2129"/>`
}

const papers = {
  truck,
  'vehicle-licence': () => card('#eef3f6', '中华人民共和国机动车行驶证', lines(32, 74, [180, 240, 210, 150]) + stamp(292, 180)),
  'vehicle-licence-2': () => card('#eef3f6', '机动车行驶证 副页', lines(32, 74, [260, 200, 240, 230, 170])),
  'road-cert': () => card('#e9f0e4', '道路运输证', lines(32, 74, [220, 250, 170, 200]) + stamp(290, 176)),
  'road-cert-2': () => card('#e9f0e4', '道路运输证 审验记录', lines(32, 74, [250, 250, 250, 120])),
  'id-emblem': () =>
    card(
      '#f4ece0',
      '居民身份证',
      `<circle cx="70" cy="108" r="30" fill="#cf3b34"/><path d="M70 90l5 13h13l-11 8 5 13-12-8-12 8 5-13-11-8h13z" fill="#f5cf56"/>${lines(130, 94, [150, 110])}${lines(130, 176, [180])}`,
    ),
  'id-person': (seed: number) => card('#e8eff2', '', lines(32, 52, [120, 90, 150, 170, 140]) + lines(32, 196, [250], '#3b4654') + person(240, 54, tones[seed % 4]!)),
  face: (seed: number) => `<rect width="360" height="240" fill="#e9edf1"/><g transform="translate(96 32) scale(2)">${person(0, 0, tones[seed % 4]!)}</g>`,
  'driver-licence': (seed: number) => card('#eef1f4', '机动车驾驶证', person(244, 96, tones[seed % 4]!) + lines(32, 74, [190, 160, 180, 140, 170])),
  'driver-licence-2': () => card('#eef1f4', '机动车驾驶证 副页', lines(32, 74, [240, 180, 260])),
  qualification: (seed: number) => card('#f3eee2', '道路运输从业人员从业资格证', person(32, 84, tones[seed % 4]!) + lines(136, 90, [170, 140, 180, 120])),
  'qualification-2': () => card('#f3eee2', '从业资格证 注册记录', lines(32, 74, [250, 220, 250, 90])),
}

export type Paper = keyof typeof papers

/** 360 × 240. */
export const drawPaper = (paper: Paper, seed: number): string => papers[paper](seed)
