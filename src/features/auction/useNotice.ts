import { sessionNames } from './facts'
import { readNotice, type Notice } from './notice'
import type { AuctionSide } from './sides'
import { auction_notice_query, query_auction_detail } from '@/commands/auction'
import type { AuctionNoticeFacts } from '@/commands/auctionHallRecords'
import { getPreviewDetail } from '@/commands/esign'
import { useRecord } from '@/composables/useRecord'
import { CONTRACT_TEMPLATE_TYPE_ENUM } from '@/util/codeTables'
import { fact, timeFact, type Fact } from '@/util/facts'
import { SALE } from '@/util/statuses'

interface SessionNotice extends AuctionNoticeFacts {
  /** None where the platform has drawn up none. */
  text: Notice | null
  /** What names the session then. */
  session: Fact[]
}

/** What a company reads before it signs up, and signs up by. */
export function useNotice(id: number, side: AuctionSide) {
  const templeteType = CONTRACT_TEMPLATE_TYPE_ENUM[side.type === SALE ? 'auctionNoticeTemplate' : 'buyerAuctionNoticeTemplate']

  async function ask(): Promise<{ data: SessionNotice | null }> {
    const { data: facts } = await auction_notice_query({ id })
    const templeteId = facts?.templeteId
    const { data: filled } = templeteId ? await getPreviewDetail({ templeteId, templeteType, buzId: String(id) }) : { data: null }
    const { data: session } = filled ? { data: null } : await query_auction_detail({ id })
    return { data: facts && { ...facts, text: filled && readNotice(filled), session: session ? sessionNames(session) : [] } }
  }

  return {
    of: useRecord(id && ask),
    reads: ({ publishTime, dangerFlag, text }: SessionNotice) => [
      [timeFact('发布时间：', publishTime), fact('是否危废品：', dangerFlag)],
      [...(text?.titles ?? []), ...(text?.notes ?? [])].map((note) => fact('公告：', note)),
      (text?.facts ?? []).map(({ label, text }) => fact(label, text)),
      (text?.sections ?? []).map(({ heading, text }) => fact(heading, text)),
    ],
  }
}
