import { sessionNames } from './facts'
import { readNotice, type Notice } from './notice'
import type { AuctionSide } from './sides'
import { auction_notice_query, query_auction_detail } from '@/commands/auction'
import type { AuctionNoticeFacts } from '@/commands/auctionHallRecords'
import { getPreviewDetail } from '@/commands/esign'
import { noneIfRefused, wasRefused } from '@/commands/reply'
import { untold, useRecord } from '@/composables/useRecord'
import { CONTRACT_TEMPLATE_TYPE_ENUM } from '@/util/codeTables'
import { fact, timeFact, type Fact } from '@/util/facts'
import { SALE } from '@/util/statuses'

interface SessionNotice {
  facts: AuctionNoticeFacts | null
  text: Notice | null
  /** What names the session where the notice doesn't. */
  session: Fact[]
  /** Who signs up hands in a licence. */
  isDanger: boolean
}

/** What a company reads before it signs up, and signs up by. */
export function useNotice(id: number, side: AuctionSide) {
  const templeteType = CONTRACT_TEMPLATE_TYPE_ENUM[side.type === SALE ? 'auctionNoticeTemplate' : 'buyerAuctionNoticeTemplate']

  /** What the server won't tell keeps nobody out, unless he has read it: then it may have changed. */
  async function tell<Data>(part: 'facts' | 'text', question: Promise<{ data: Data }>): Promise<Data | null> {
    const hasRead = () => Boolean(of.record?.[part])
    const { data } = await question.catch((failure) => {
      if (hasRead() || !wasRefused(failure)) throw failure
      return { data: null }
    })
    return data ?? (hasRead() ? untold() : null)
  }

  async function ask(): Promise<{ data: SessionNotice }> {
    const facts = await tell('facts', auction_notice_query({ id }))
    const templeteId = facts?.templeteId
    const filled = templeteId ? await tell('text', getPreviewDetail({ templeteId, templeteType, buzId: String(id) })) : null
    const { data: session } = filled ? { data: null } : await query_auction_detail({ id }).catch(noneIfRefused)
    return {
      data: {
        facts,
        text: filled && readNotice(filled),
        session: session ? sessionNames(session) : [],
        isDanger: (facts ? [facts] : (session?.auctionDishList ?? [])).some(({ dangerFlag }) => dangerFlag === 1),
      },
    }
  }

  const of = useRecord(id && ask)
  return {
    of,
    reads: ({ facts, text, isDanger }: SessionNotice) => [
      [timeFact('发布时间：', facts?.publishTime), fact('是否危废品：', Number(isDanger))],
      [...(text?.titles ?? []), ...(text?.notes ?? [])].map((note) => fact('公告：', note)),
      (text?.facts ?? []).map(({ label, text }) => fact(label, text)),
      (text?.sections ?? []).map(({ heading, text }) => fact(heading, text)),
    ],
  }
}
