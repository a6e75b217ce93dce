// The public notice of a session, as the platform has filled it in.
import type { FilledTemplate, TemplateItem } from '@/commands/esignRecords'

const NUMERALS = '零一二三四五六七八九'
const PLACES = ['', '十', '百', '千', '万', '十', '百', '千', '亿']

/** As notices number their sections: 10 is 一十. */
export function numberToChinese(number: number): string {
  if (number < 0) return `负${numberToChinese(-number)}`
  const digits = [...String(number)]
  const words = digits.map((digit, index) => (digit === '0' ? '零' : NUMERALS[Number(digit)]! + PLACES[digits.length - 1 - index]))
  return words
    .join('')
    .replace(/零+/g, '零')
    .replace(/(.)零$/, '$1')
}

interface NoticeSection {
  heading: string
  text: string
}

export interface Notice {
  titles: string[]
  /** Of the first dish. */
  facts: { label: string; text: string }[]
  sections: NoticeSection[]
  notes: string[]
}

const shown = <Item extends TemplateItem>(items: Item[] | null | undefined): Item[] =>
  (items ?? []).filter(({ visible }) => Number(visible) === 1)

const textOf = ({ columnValue }: TemplateItem): string => columnValue ?? ''

/** The first section tells of the goods; notes have no number and come last. */
export function readNotice({ groupSet }: FilledTemplate): Notice {
  const goods = groupSet?.contenTableGroup?.tableMap?.item
  const [first] = goods?.columnValueList ?? []
  const tail = shown(groupSet?.tailGroup)
  const isNote = ({ columnName }: TemplateItem) => columnName === 'note'
  return {
    titles: shown(groupSet?.titleGroup).map(textOf),
    facts: shown(goods?.columnNameList).map(({ columnName, columnDesc }) => ({
      label: `${columnDesc}：`,
      text: first?.[columnName] ?? '',
    })),
    sections: tail
      .filter((item) => !isNote(item))
      .map((item, index) => ({ heading: `${numberToChinese(index + 2)}、${item.columnDesc}`, text: textOf(item) })),
    notes: tail.filter(isNote).map(textOf),
  }
}
