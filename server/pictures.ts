import type { AttachmentRecord } from '../src/commands/records'
import { know, type ServedFile } from './files'
import { companySign, scrapPile } from './scrapArt'

export const svg = (width: number, height: number, body: string): ServedFile => ({
  type: 'image/svg+xml',
  body: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${body}</svg>`,
})

/** The pictures that the platform server itself hands out. */
export function pictures(pathname: string): ServedFile | undefined {
  if (pathname === '/img/product.fc48990b.png') return svg(360, 240, scrapPile(5))
  if (pathname === '/img/product.49f7d98b.png') return svg(360, 240, scrapPile(10))
  const [, kind, seed] = /^\/img\/(goods|shop)-(\d+)\.svg$/.exec(pathname) ?? []
  if (kind === 'goods') return svg(360, 240, scrapPile(Number(seed)))
  return kind ? svg(120, 120, companySign(Number(seed))) : undefined
}

export const goodsPicture = (picture: number): AttachmentRecord[] => [know({ id: 2600 + picture, name: `${picture}.svg`, path: `/img/goods-${picture}.svg` })]
