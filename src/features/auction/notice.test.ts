/*
 * Checks how section numbers are spelled in Chinese, and how a filled template is sorted into
 * titles, facts, numbered sections and notes. Both functions are called directly on plain data,
 * without a page.
 */
import { expect, test } from 'vitest'
import { numberToChinese, readNotice } from './notice'

// Mostly about zeros: 101 keeps one 零 inside, 5004 folds two into one, and 110 drops the last.
test.each([
  [0, '零'],
  [9, '九'],
  [10, '一十'],
  [11, '一十一'],
  [20, '二十'],
  [101, '一百零一'],
  [110, '一百一十'],
  [5004, '五千零四'],
  [-12, '负一十二'],
])('section %i is %s', (number, text) => expect(numberToChinese(number)).toBe(text))

test('notes come last, and only what shows is numbered', () => {
  const item = (columnName: string, visible: number | string = 1) => ({ columnName, columnDesc: columnName, columnValue: `${columnName}的内容`, visible })
  // 内部 is hidden between two sections that show. That 联系 is still 三 proves that numbers are given
  // after the filter, and 规格 that a value missing from the first row reads as empty.
  const notice = readNotice({
    id: 1,
    groupSet: {
      titleGroup: [item('标题'), item('副标题', 0)],
      contenTableGroup: { tableMap: { item: { columnNameList: [item('品名'), item('规格', '1'), item('底价', 0)], columnValueList: [{ 品名: '钢轨' }, { 品名: '轧辊' }] } } },
      tailGroup: [item('note'), item('时间'), item('内部', 2), item('联系')],
    },
  })
  expect(notice).toEqual({
    titles: ['标题的内容'],
    facts: [
      { label: '品名：', text: '钢轨' },
      { label: '规格：', text: '' },
    ],
    sections: [
      { heading: '二、时间', text: '时间的内容' },
      { heading: '三、联系', text: '联系的内容' },
    ],
    notes: ['note的内容'],
  })
  // Groups that are missing give empty lists and do not throw.
  expect(readNotice({ id: 1, groupSet: { contenTableGroup: {} } })).toEqual({ titles: [], facts: [], sections: [], notes: [] })
})
