// The parts of a session, and which of them a page shows.
import { memberFacts, signUpFacts, winnerFacts } from './facts'
import type { AuctionSide } from './sides'
import type { AuctionSession } from '@/commands/auctionRecords'
import { openPage } from '@/shell/stack'
import { fact, type FactSheet } from '@/util/facts'
import { BUYER, SALE, SELLER } from '@/util/statuses'

export type SessionPart = 'info' | 'dishes' | 'winners' | 'members' | 'signUps' | 'files' | 'log'

/**
 * The table is built at each call because one title depends on the side: dishes are 拼盘信息 in a sale
 * and 招标信息 in a purchase.
 */
export const partTitle = (side: AuctionSide, part: SessionPart): string =>
  ({
    info: '基础信息',
    dishes: `${side.dish}信息`,
    winners: '中标信息',
    members: '定向会员',
    signUps: '报名信息',
    files: '附件信息',
    log: '操作日志',
  })[part]

/** Only a directed session has members, and that is known once it has come. */
export const partsOf = (parts: readonly SessionPart[], session: Pick<AuctionSession, 'isSpecify'> | undefined): SessionPart[] =>
  parts.filter((part) => part !== 'members' || session?.isSpecify === 0)

/**
 * Makes a sheet of cards from a session that has already come.
 */
type Tell = (side: AuctionSide, session: AuctionSession) => FactSheet

const winners: Tell = (side, { auctionDishWinBidList }) => ({
  cards: auctionDishWinBidList.map((bid) => {
    // Taken out into a constant so that the closure below keeps the type of an id that is set.
    // Without an order, winnerFacts gets undefined in place of a way to open one. The order opens
    // in the role of who runs the auction: SELLER for a sale, BUYER for a purchase.
    const { orderId } = bid
    const openOrder = orderId
      ? () => openPage('pages/sellerCenter/orderManage/detail', { id: orderId, orderUserType: side.type === SALE ? SELLER : BUYER })
      : undefined
    return { head: fact(`${side.dish}号：`, bid.dishCode), blocks: [{ facts: winnerFacts(side, bid, openOrder) }] }
  }),
})

/**
 * An empty list leaves the totals undefined, so that no line counts 0 members.
 */
const members: Tell = (_, { auctionSessionSpecifyCompanyList: list }) => ({
  totals: list.length ? [fact('定向会员数量：', list.length)] : undefined,
  cards: list.map((member) => ({ blocks: [{ facts: memberFacts(member) }] })),
})

/**
 * dangerFlag belongs to the session, so each sign-up is told the same.
 */
const signUps: Tell = (side, { auctionCompanySignUpList, dangerFlag }) => ({
  cards: auctionCompanySignUpList.map((signUp) => ({
    blocks: [{ facts: signUpFacts(side, signUp, dangerFlag === 1) }],
  })),
})

/** Those that only tell what has come with the session. */
export const tellingParts: Partial<Record<SessionPart, Tell>> = { winners, members, signUps }
