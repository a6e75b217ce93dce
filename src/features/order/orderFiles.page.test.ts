/*
 * Follows files from an order into a form and out of the order again. The picker is mounted in a
 * small Vue app of its own beside the running one, which is why it has to be given the current
 * page by hand, and it starts closed so that opening it can be observed.
 */
import { createApp, h, ref } from 'vue'
import { expect, test, vi } from 'vitest'
import { startApp } from '../../../tests/memory'

test('of the files that lie with an order, a form takes those that it does not have yet, and the order gives them up', async () => {
  const app = await startApp('13800000001')
  const [{ default: SelectAttachment }, { afterTaking }, { toUploadItem, useUploads }, { currentPage }, { topPage }, { seededOrders }, { paper }] = await Promise.all([
    import('./SelectAttachment.vue'),
    import('./takenFiles'),
    import('@/composables/useUploads'),
    import('@/shell/page'),
    import('@/shell/stack'),
    import('../../../server/order/seeds'),
    import('../../../server/papers'),
  ])
  const order = seededOrders.toSeller
  const files = ['磅单', '照片', '合同'].map((name) => paper(name, [], '买家'))
  // Three files lie with the order. The form already has the first and takes at most one more, so
  // 照片 and 合同 are left to choose from.
  order.files = [files]

  const visible = ref(false)
  const submit = vi.fn<(files: unknown[]) => void>()
  const form = createApp({
    render: () =>
      h(SelectAttachment, {
        visible: visible.value,
        'onUpdate:visible': (shows: boolean) => (visible.value = shows),
        orderId: order.orderId,
        selectedListId: [files[0]!.id],
        maxLength: 1,
        onSubmit: submit,
      }),
  }).provide(currentPage, topPage.value!)
  form.mount(document.createElement('div'))
  // The query fails until connect is called, so the first opening shows the error and the second
  // one loads.
  const connect = app.disturb('query_sys_attach_detail')
  visible.value = true
  await app.sees('加载失败，请重新打开')
  connect()
  await app.tap('取消')
  await app.until(() => expect(visible.value).toBe(false))
  visible.value = true

  await app.tap('确认')
  await app.sees('至少选择一个附件!')
  await app.tap('照片.svg')
  await app.tap('合同.svg')
  // Two files were tapped, but with a maxLength of 1 only the first of them is submitted.
  await app.tap('确认')
  await app.until(() => expect(submit).toHaveBeenCalledWith([expect.objectContaining({ name: '照片.svg' })]))
  expect(visible.value).toBe(false)
  form.unmount()

  const uploads = useUploads()
  // Only the item marked isTaken leaves the order. 合同 is among the uploads without that mark, so
  // files 0 and 2 remain.
  uploads.files = [{ ...toUploadItem(files[1]!), isTaken: true }, toUploadItem(files[2]!)]
  expect(await afterTaking(order.orderId, uploads, '签收成功')).toBe('签收成功')
  expect(order.files).toEqual([[files[0], files[2]]])
})
