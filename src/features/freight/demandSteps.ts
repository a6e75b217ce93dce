// What the shipper can do with a demand of his own from its list.
import { publish_dlvy_demand_apply, revoke_dlvy_demand_apply } from '@/commands/freight'
import type { LogisticsDemand } from '@/commands/freightRecords'
import type { PaymentPageInfo } from '@/commands/paymentRecords'
import type { CommandReply } from '@/commands/reply'
import { statusTest, type Opening, type StepTable } from '@/composables/useDeeds'
import { faithPage, isDue } from '@/features/payment/due'
import { toast } from '@/shell/feedback'
import type { nextPage } from '@/shell/page'
import { DEMAND } from '@/util/statuses'

const at = statusTest(DEMAND, 'status')

export const seeDemand: Opening<[LogisticsDemand]> = { page: ({ id }) => ['pages/myLogistics/detail', { id }] }

/** `goOn` puts the page that takes a deposit in the list's place. */
export const demandSteps = (goOn: ReturnType<typeof nextPage>): StepTable<[LogisticsDemand]> => [
  ['查看', () => true, seeDemand],
  [
    '发布',
    at('draft'),
    {
      ask: '是否确认发布该物流需求?',
      send: ({ id }) => publish_dlvy_demand_apply({ id }),
      done: ({ data }: CommandReply<PaymentPageInfo | null>) =>
        isDue(data) ? goOn(...faithPage(data, 'logisticsRequestIndex')) : toast('物流需求发布成功!'),
    },
  ],
  ['修改', at('draft', 'published'), { page: ({ id }) => ['pages/myLogistics/add', { id, edit: 'true' }] }],
  [
    '撤销',
    at('draft', 'published'),
    { ask: '是否确认撤销该物流需求?', send: ({ id }) => revoke_dlvy_demand_apply({ id }), done: '需求单作废成功！' },
  ],
  ['确认', at('quoted'), { page: ({ id }) => ['pages/myLogistics/confirm', { id, type: 'audit' }] }],
]

/** The steps that bring a demand on. */
export const demandRoad: readonly string[] = ['发布', '确认']
