/*
 * Checks the pure helpers behind the home tab's sections: how records are split into slides, a
 * figure into number and unit, and when a licence notice appears.
 */
import { expect, test } from 'vitest'
import { hotSlides, licenceNotice, pairs, readFigure } from './feeds'

const count = (slides: unknown[][]) => slides.map((slide) => slide.length)
const rows = (length: number) => Array.from({ length }, (_, id) => ({ id }))

test.each([
  [1, [1]],
  [4, [4]],
  [5, [4, 1]],
  [8, [4, 4]],
  [9, [4, 5]],
])('%i hot records make slides of %j', (length, slides) => expect(count(hotSlides(rows(length)))).toEqual(slides))

test('shops stand two to a slide', () => {
  expect(count(pairs(rows(3)))).toEqual([2, 1])
  expect(pairs(rows(3)).flat()).toEqual(rows(3))
})

test.each([
  ['12.5万吨', '12.5', '万吨'],
  ['8600笔', '8600', '笔'],
  ['', '', ''],
])('the figure %s', (text, num, unit) => expect(readFigure(text)).toEqual({ num, unit }))

// An expireDay above 0 wins over day; 0 or null falls through to day, where 0 still warns but null
// and -1 give no notice.
test.each([
  [{ expireDay: 3, day: 5 }, '到期提示：营业执照已过期3天，请及时上传新证件'],
  [{ expireDay: 0, day: 0 }, '到期提示：营业执照有效期还剩0天，请及时上传新证件'],
  [{ expireDay: null, day: 12 }, '到期提示：营业执照有效期还剩12天，请及时上传新证件'],
  [{ expireDay: 0, day: null }, ''],
  [{ expireDay: 0, day: -1 }, ''],
])('the notice for %j', (days, notice) => expect(licenceNotice({ type: '营业执照', ...days })).toBe(notice))
