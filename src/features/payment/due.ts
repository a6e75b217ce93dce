// What an opener asks the payment pages to pay: in memory, or in the address where the server or an older page wrote it.
import { paymentDue } from '@/composables/bondPage'
import type { PaymentPageInfo } from '@/commands/paymentRecords'
import { given, pageQuery } from '@/shell/page'

type Due = Partial<PaymentPageInfo> & { orderId?: number }

function read(text = ''): Due {
  try {
    const due: unknown = JSON.parse(text)
    return typeof due === 'object' && due !== null ? due : {}
  } catch {
    return {}
  }
}

export const dueOfPage = (): Due => given(paymentDue) ?? read(pageQuery().info)
