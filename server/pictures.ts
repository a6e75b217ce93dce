import type { ServedFile } from './files'

export const svg = (width: number, height: number, body: string): ServedFile => ({
  type: 'image/svg+xml',
  body: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${body}</svg>`,
})

/** A heap of cut steel, 360 × 240: plates, beams and pipes, placed by the seed. */
export function scrapHeap(seed: number): string {
  let state = seed * 7919 + 13
  const next = (limit: number) => (state = (state * 48271) % 2147483647) % limit
  const tones = ['#8b97a5', '#a3aebb', '#6f7b89', '#b8683c', '#94502e', '#c2cad3']
  const pieces = Array.from({ length: 46 }, (_, index) => {
    const row = Math.floor(index / 9)
    const x = 20 + next(300) * (1 - row * 0.09) + row * 16
    const y = 214 - row * 26 - next(18)
    const [width, height] = [[74, 15], [52, 24], [96, 9], [34, 34]][next(4)]!
    const tone = tones[next(tones.length)]
    const turn = next(70) - 35
    return `<g transform="translate(${x} ${y}) rotate(${turn})"><rect x="${-width! / 2}" y="${-height! / 2}" width="${width}" height="${height}" rx="2" fill="${tone}"/><path d="M${-width! / 2} ${-height! / 2 + 2}h${width}" stroke="#fff" stroke-opacity=".35" stroke-width="2"/></g>`
  })
  const sky = `<linearGradient id="s" x1="0" y1="0" x2="0" y2="1"><stop stop-color="#cfe3f5"/><stop offset="1" stop-color="#eef2f5"/></linearGradient>`
  return `<defs>${sky}</defs><rect width="360" height="240" fill="url(#s)"/><rect y="196" width="360" height="44" fill="#9a8f84"/>${pieces.join('')}`
}

const scrapPicture = (seed: number) => svg(360, 240, scrapHeap(seed))

/** The pictures that the platform server itself hands out. */
export function pictures(pathname: string): ServedFile | undefined {
  if (pathname === '/img/product.fc48990b.png') return scrapPicture(3)
  if (pathname === '/img/product.49f7d98b.png') return scrapPicture(8)
  const goods = /^\/img\/goods-(\d+)\.svg$/.exec(pathname)
  return goods ? scrapPicture(Number(goods[1])) : undefined
}
