// @vitest-environment happy-dom
import { beforeEach, expect, it, vi } from 'vitest'
import { useUploads, type Uploads } from './useUploads'
import { uploadFilePromise } from '@/commands/attachment'
import { pickPictures } from '@/platform/camera'
import { askForCamera } from '@/platform/phoneCamera'
import { currentToast } from '@/shell/feedback'

// The rest of the module stays real. The picker alone is replaced, so that `pick` below decides
// what the user has chosen.
vi.mock('@/platform/camera', async (original) => ({ ...(await original<object>()), pickPictures: vi.fn() }))
vi.mock('@/platform/device', () => ({ onPhone: true, platformName: 'android' }))
vi.mock('@/platform/phoneCamera', () => ({ askForCamera: vi.fn(async () => 'granted') }))
vi.mock('@/commands/attachment', () => ({ uploadFilePromise: vi.fn() }))

const MEGABYTE = 1024 * 1024

/** The names of the files whose upload fails. */
const broken = new Set<string>()

beforeEach(() => {
  // The set and the toast are shared by the tests below, and would carry a failure or a message
  // over into the next one.
  broken.clear()
  currentToast.value = null
  // The id comes from the name: "2.png" is stored under 2. A failure is thrown without a reason,
  // as `send` catches it without looking at one.
  vi.mocked(uploadFilePromise).mockImplementation(async ({ name }) => {
    if (broken.has(name)) throw undefined
    return { id: parseInt(name), name, path: `/files/${name}` }
  })
})

async function pick(uploads: Uploads, ...names: string[]): Promise<void> {
  // 6 MB lies above the default limit of 5; the other files have 9 bytes and pass.
  const pictures = names.map((name) => ({ name, url: `data:image/png,${name}`, size: name === '大.png' ? 6 * MEGABYTE : 9, isBroken: name === '坏.png' }))
  vi.mocked(pickPictures).mockResolvedValueOnce(pictures)
  await uploads.pick()
}

const states = ({ files }: Uploads) => files.map(({ name, status }) => `${name} ${status}`)

it('stores files one after the other and goes on after a failure', async () => {
  const uploads = useUploads()
  uploads.list = [{ id: 70, name: '旧.png', path: '/files/70' }]
  broken.add('2.png')
  // Serves the first upload alone; the second and the third go to the implementation set before
  // each test.
  vi.mocked(uploadFilePromise).mockImplementationOnce(async ({ name }) => {
    expect(uploads.running).toBe(true)
    // What is deleted while others are on their way moves them up, and each keeps its own id.
    uploads.remove(uploads.files[0]!)
    return { id: 1, name, path: '/files/1' }
  })
  await pick(uploads, '1.png', '2.png', '3.png')
  expect(states(uploads)).toEqual(['1.png success', '2.png failed', '3.png success'])
  // A failed file has no record, so `list`, and with it `ids`, passes over it.
  expect(uploads.ids).toBe('1,3')
  expect(uploads.list[0]).toEqual({ id: 1, name: '1.png', path: '/files/1', url: '/files/1' })
  expect(uploads.running).toBe(false)

  // It has to be the entry itself: `remove` compares objects, and a copy would match nothing.
  const failed = uploads.files[1]!
  broken.clear()
  await uploads.retry(failed)
  // The record lands on the entry that failed, so 2 stands between 1 and 3 although it was stored
  // last.
  expect(uploads.ids).toBe('1,2,3')
  uploads.remove(failed)
  expect(states(uploads)).toEqual(['1.png success', '3.png success'])
})

it.each([
  ['大.png', false, '文件不可大于5M', ['1.png success']],
  ['大.png', true, '文件不可大于5M', []],
  ['坏.png', false, '图片无法显示，请换成JPG或PNG格式的图片', ['1.png success']],
  ['坏.png', true, '图片无法显示，请换成JPG或PNG格式的图片', []],
])('does not take %s, nor what was picked with it where the page wants it so: %s', async (name, wholePick, told, taken) => {
  const uploads = useUploads({ wholePick })
  await pick(uploads, '1.png', name)
  expect(currentToast.value?.text).toBe(told)
  expect(states(uploads)).toEqual(taken)
})

it('takes no more files than the list has room for', async () => {
  const uploads = useUploads({ maxCount: 3 })
  await pick(uploads, '1.png')
  // One of the 3 places is taken, which leaves 2. The mocked picker still hands over all three
  // pictures, so 4.png has to be dropped after the picking.
  await pick(uploads, '2.png', '3.png', '4.png')
  expect(states(uploads)).toEqual(['1.png success', '2.png success', '3.png success'])
})

it.each([
  ['prompt-with-rationale', '请同时开启相机和相册的使用权限'],
  ['denied', undefined],
] as const)('opens no picker when the phone answers %s', async (answer, told) => {
  // Calls counted in earlier tests would fail the check below.
  vi.mocked(pickPictures).mockClear()
  vi.mocked(askForCamera).mockResolvedValueOnce(answer)
  await useUploads().pick()
  expect(pickPictures).not.toHaveBeenCalled()
  // `undefined` means that no toast came up at all, since it is set to null before each test.
  expect(currentToast.value?.text).toBe(told)
})
