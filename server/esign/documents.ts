// The business documents that contracts are made of, and what these look like.
import type { AttachmentRecord } from '../../src/commands/records'
import type { Member } from '../accounts'
import { storeFile } from '../files'
import { Refusal } from '../handler'
import type { Party } from '../parties'
import { svg } from '../pictures'
import { pdf, type PrintedLine } from './pdf'

export interface Signable {
  code: string
  title: string
  paragraphs: string[]
  own: Party
  /** Nobody, where the own side signs alone. */
  other: Party | null
  /** Refuses while it cannot be sent out. */
  check: () => void
  /** What the document makes of it: sent out, signed by all, or not signed after all. */
  become: (state: 'sent' | 'signed' | 'dropped', signed?: AttachmentRecord) => void
}

/** Where a company finds what it still has to sign. */
export const CONTRACT_RECORDS = '/pages/Home/electronicSeal/index'

/** The page opens with the seals. */
const WAY_TO_SIGN = JSON.stringify([{ key: '签署入口', value: '合同记录 > 所有合同 > 签署链接' }])

/** A message leads a company to what it still has to sign; people have only the link that the service sends them. */
export const whereToSign = ({ companyId }: Party) => (companyId === null ? {} : { jumpType: 'NEW', appJumpUrl: CONTRACT_RECORDS, content: WAY_TO_SIGN })

/** Finds a member's document; who has nothing to do with it is refused. */
export type FindSignable = (isMeant: (document: { id: number; code: string }) => boolean, member: Member) => Signable

/** By template type. */
export const signables: Partial<Record<number, FindSignable>> = {}

export function findSignable(templeteType: number | '', isMeant: Parameters<FindSignable>[0], member: Member): Signable {
  const find = signables[Number(templeteType)]
  if (!find) throw new Refusal('该单据不存在')
  return find(isMeant, member)
}

const PER_LINE = 31

/** A Latin letter is half as wide as a Chinese one. */
function wrap(text: string): string[] {
  const lines = ['']
  let width = 0
  for (const sign of text) {
    const wide = sign > '\u00ff' ? 1 : 0.5
    if (width + wide > PER_LINE && !'，。；、'.includes(sign)) {
      lines.push('')
      width = 0
    }
    lines[lines.length - 1] += sign
    width += wide
  }
  return lines
}

function layOut({ title, paragraphs }: Signable, signed: string[]): PrintedLine[] {
  const lines: PrintedLine[] = [{ text: title, size: 26, x: (595 - title.length * 26) / 2, y: 72 }]
  let y = 100
  for (const paragraph of [...paragraphs, ...signed]) {
    for (const text of wrap(paragraph)) lines.push({ text, size: 16, x: 48, y: (y += 25) })
    y += 7
  }
  return lines
}

const escape = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;')

/** The same page as a picture, for the phone, and as a document. `signed` says who has signed it. */
export function print(document: Signable, signed: string[] = []): { image: AttachmentRecord; file: AttachmentRecord } {
  const lines = layOut(document, signed)
  const texts = lines.map(({ text, size, x, y }) => `<text x="${x}" y="${y}" font-size="${size}">${escape(text)}</text>`)
  const page = `<rect width="595" height="842" fill="#fff"/><g fill="#1b2129" font-family="'Songti SC', 'Noto Serif CJK SC', 'Noto Sans CJK SC', serif">${texts.join('')}</g>`
  const { type, body } = svg(595, 842, page)
  const name = `${document.title}${document.code}`
  return { image: storeFile(`${name}.svg`, type, body), file: storeFile(`${name}.pdf`, 'application/pdf', pdf(lines)) }
}
