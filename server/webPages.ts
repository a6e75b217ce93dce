// Web pages of others, as far as the app opens them, and the form that companies fill and stamp.
import type { ServedFile } from './files'

/**
 * Title and body go in unescaped, so the body must be finished markup and the title must hold no
 * raw HTML characters. The title is used twice, for the tab and the heading.
 */
export const webPage = (title: string, body: string) => `<!doctype html><html lang="zh-CN"><meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1"><title>${title}</title>
<style>body{margin:0;padding:24px 20px;color:#1b2129;font:16px/1.75 system-ui,'PingFang SC','Noto Sans CJK SC',sans-serif}h1{font-size:22px;line-height:1.4}a{color:#3899f2}details{margin:12px 0;padding:10px 14px;border-radius:10px;background:#eaf4fe}summary{font-weight:600}p{margin:8px 0}</style>
<h1>${title}</h1>${body}</html>`

/**
 * Pairs of question and answer, in the order in which the page shows them.
 */
const answers = [
  ['废钢怎么定级？', '看厚度、单重和杂质：厚度 8 毫米以上为重废，4 至 8 毫米为中废，2 至 4 毫米为小废。'],
  ['过磅和钢厂差几百公斤怎么办？', '误差千分之三以内以钢厂地磅为准，超出的可在收货后 24 小时内申请复磅。'],
  ['个人卖废钢怎么开票？', '首次供货前与买方签署反向开票协议，之后由买方代开。'],
]

/**
 * HTML that is served as a Word document; the byte order mark in front tells Word that the text is
 * UTF-8.
 */
const letter = `\ufeff<html><meta charset="utf-8"><body style="font:16px/2 SimSun"><h1 align="center">授权委托书</h1>
<p>委托单位：________________________</p><p>受托人姓名：____________　身份证号码：________________________</p>
<p>现委托上述受托人以本单位名义在平台办理企业认证、交易、结算等事宜，其签署的文件本单位均予承认。</p>
<p>授权有效期至：______年____月____日</p><p align="right">委托单位（加盖公章）：____________<br>______年____月____日</p></body></html>`

/**
 * Paths are compared whole, and undefined means that the path belongs to neither page.
 */
export function webPages(pathname: string): ServedFile | undefined {
  if (pathname === '/platform/api/certify/downTemplate') return { type: 'application/msword', body: letter }
  if (pathname !== '/assistant/mobile/home') return undefined
  // A details element folds and unfolds by itself, so the page needs no script.
  const questions = answers.map(([question, text]) => `<details><summary>${question}</summary><p>${text}</p></details>`)
  return { type: 'text/html; charset=utf-8', body: webPage('您好，想问什么？', questions.join('')) }
}
