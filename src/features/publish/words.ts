// Sellers publish listings, buyers publish demands: the same pages in two sets of words.
import { RESOURCE_TYPE } from '@/commands/marketRecords'
import { buyer, seller } from '@/features/trade/deal'

export const publishWords = {
  [RESOURCE_TYPE.listing]: {
    own: seller,
    editor: 'pages/sellerCenter/publishResource/add',
    newTitle: '新增资源',
    changeTitle: '修改资源',
    rows: '资源明细',
    noRows: '至少添加一条资源明细！',
    code: '上架编号',
    startDay: '上架日期',
    num: '上架数量',
    weight: '上架重量',
    price: '销售单价',
    quantity: '上架量',
    traded: '已售量',
    tabs: ['未上架', '已上架', '已失效'],
    unseen: '买家暂不可见，勾选后点“批量上架”',
    publish: ['批量上架', '是否确认上架？', '上架成功'],
    again: ['重新上架', '批量重新上架', '是否批量重新上架？'],
    withdraw: ['下架', '是否下架对应资源？', '下架成功'],
    /** A weight with too many digits. */
    weightForm: '重量请保留6位正整数,4位小数',
  },
  [RESOURCE_TYPE.demand]: {
    own: buyer,
    editor: 'pages/buyerCenter/publishPurchase/add',
    newTitle: '新增求购',
    changeTitle: '修改求购',
    rows: '求购明细',
    noRows: '至少添加一条求购明细！',
    code: '求购编号',
    startDay: '发布日期',
    num: '求购数量',
    weight: '求购重量',
    price: '采购单价',
    quantity: '求购量',
    traded: '已购量',
    tabs: ['未发布', '已发布', '已失效'],
    unseen: '卖家暂不可见，勾选后点“批量发布”',
    publish: ['批量发布', '是否确认发布？', '发布成功'],
    again: ['重新发布', '批量重新发布', '是否批量重新发布？'],
    withdraw: ['取消求购', '是否取消发布对应资源？', '取消成功'],
    weightForm: '请保留6位正整数,4位小数',
  },
} as const
