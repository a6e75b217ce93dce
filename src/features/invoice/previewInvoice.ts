import { query_invoice } from '@/commands/invoice'
import { viewDocument } from '@/composables/pictures'
import { told } from '@/composables/useRecord'
import { withMask } from '@/shell/feedback'

/** Shows the document of an invoice that was issued electronically: 0 of goods, 1 of freight. */
export async function previewInvoice({ invoiceId }: { invoiceId: number }, buzType: 0 | 1): Promise<void> {
  const { data } = await withMask(told(query_invoice({ invoiceId, buzType })))
  if (data) await viewDocument(data)
}
