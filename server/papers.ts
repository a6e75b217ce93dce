// The papers of the trade as drawn pictures: contracts, weighbridge slips, invoices, vouchers.
import type { AttachmentRecord } from '../src/commands/records'
import { storeFile } from './files'
import { drawPaper, type Paper } from './paperArt'
import type { Party } from './parties'
import { svg } from './pictures'

const WIDTH = 420

/** A white sheet with a title, its lines, and the stamp of whoever issued it. */
export function paper(title: string, lines: [label: string, value: string | number][], issuer: string): AttachmentRecord {
  const height = 190 + lines.length * 34
  const rows = lines.map(
    ([label, value], index) =>
      `<text x="36" y="${118 + index * 34}" fill="#6b7480">${label}</text><text x="150" y="${118 + index * 34}">${value}</text><path d="M36 ${128 + index * 34}h348" stroke="#dfe4ea"/>`,
  )
  const stamp = `<g transform="translate(318 ${height - 76}) rotate(-9)" fill="none" stroke="#d9363e" stroke-opacity=".72"><circle r="46" stroke-width="3"/><path d="M0-13l4 9h10l-8 6 3 10-9-6-9 6 3-10-8-6h10z" fill="#d9363e" fill-opacity=".72" stroke="none"/><text y="32" font-size="9" text-anchor="middle" fill="#d9363e" fill-opacity=".8" stroke="none">${issuer.slice(0, 8)}</text></g>`
  const { type, body } = svg(
    WIDTH,
    height,
    `<rect width="${WIDTH}" height="${height}" fill="#fff"/><g font-family="system-ui, 'PingFang SC', 'Noto Sans CJK SC', sans-serif" font-size="15" fill="#1b2129"><text x="${WIDTH / 2}" y="60" font-size="24" font-weight="600" text-anchor="middle">${title}</text>${rows.join('')}</g>${stamp}`,
  )
  return storeFile(`${title}.svg`, type, body)
}

const licences = new Map<number, AttachmentRecord>()

/** What a company shows its partners of itself; a person shows nothing. */
export function companyFile({ companyId, name, contact }: Party): AttachmentRecord | null {
  if (companyId === null) return null
  const licence =
    licences.get(companyId) ??
    paper(
      '营业执照',
      [
        ['名称', name],
        ['经办人', contact],
        ['登记机关', '市场监督管理局'],
      ],
      '市场监督管理局',
    )
  licences.set(companyId, licence)
  return licence
}

/** Somebody's paper as he photographed it. */
export function paperPhoto(paper: Paper, seed: number): AttachmentRecord {
  const { type, body } = svg(360, 240, drawPaper(paper, seed))
  return storeFile(`${paper}.svg`, type, body)
}
