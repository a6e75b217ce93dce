// What a session that is launched again keeps.
import type { AuctionSide } from '../sides'
import { AUCTION_TYPE_OPTION, dangerText, dishTypeText, yesText } from '../tables'
import type { AuctionDish, AuctionSession } from '@/commands/auctionRecords'
import { rateText } from '@/features/trade/rates'
import { deliveryTypeText } from '@/features/trade/resource'
import { codeFact, fact, pair, photoFact, plainYuan, type Fact, type FactSheet } from '@/util/facts'
import { SALE } from '@/util/statuses'

export const keptFacts = (side: AuctionSide, session: AuctionSession): Fact[] => [
  fact('场次名称：', session.auctionSessionName, { strong: true }),
  ...(side.type === SALE ? [fact('拍卖公司：', session.auctionCompanyName)] : []),
  fact('定向场次：', yesText(session.isSpecify)),
  ...(side.type === SALE ? [] : [codeFact('竞价方式：', session.bidType, AUCTION_TYPE_OPTION)]),
  fact('起拍报名数：', session.startAuctionEnrollNum),
]

function dishFacts(side: AuctionSide, dish: AuctionDish): Fact[] {
  const isSale = side.type === SALE
  return [
    ...pair(fact('品名：', dish.breed, { strong: true }), fact('品种大类：', dish.grandBreed)),
    fact('规格：', dish.spec),
    isSale ? fact('是否危废品：', dangerText(dish.dangerFlag)) : fact('开票税率：', rateText(dish.taxRate)),
    fact(side.yard.label, dish[side.yard.name]),
    fact(side.place.label, dish[side.place.name]),
    fact('重量：', Number(dish.weight) ? `${dish.weight}${dish.weightUnit}` : ''),
    fact('报盘方式：', dishTypeText(dish.dishType)),
    fact('提货方式：', deliveryTypeText(dish.deliveryType)),
    fact('交货期限：', dish.deliveryDeadlineNote),
    ...(isSale
      ? [
          fact('评估价：', Number(dish.estimatePrice) ? plainYuan(dish.estimatePrice) : '0元'),
          ...pair(
            photoFact('评估附件：', dish.estimateAttachment),
            photoFact('所有权证明材料：', dish.ownershipMaterialAttachment),
            photoFact('批准文件材料：', dish.approvalMaterialAttachment),
          ),
        ]
      : []),
    fact('起拍价：', plainYuan(dish.startPrice), { strong: true }),
    fact(`${side.step}：`, dish.priceRange || (isSale ? '' : '-')),
    fact('备注：', dish.remark),
  ]
}

export const dishSheet = (side: AuctionSide, { auctionDishList }: AuctionSession): FactSheet => ({
  title: side.type === SALE ? '拼盘信息' : '招标信息',
  cards: auctionDishList.map((dish, index) => ({ head: fact('明细', index + 1), blocks: [{ facts: dishFacts(side, dish) }] })),
})
