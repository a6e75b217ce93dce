import { computed, shallowReactive, shallowRef, watch, type MaybeRef } from 'vue'
import { alivePages, topPage, type OpenPage } from './stack'

interface Toast {
  text: string
  /** Nothing can be touched while it shows. */
  blocking: boolean
  /** A check mark stands above the text. */
  success: boolean
}

export const currentToast = shallowRef<Toast | null>(null)

let toastTimer: ReturnType<typeof setTimeout> | undefined
let showNext: (() => void) | undefined

/** A patient one waits until what shows has been read. */
export function toast(text: string, { duration = 2000, blocking = false, patient = false, success = false } = {}): void {
  if (!text) return
  if (patient && currentToast.value && currentToast.value.text !== text) {
    showNext = () => toast(text, { duration, blocking, success })
    return
  }
  currentToast.value = { text, blocking, success }
  clearTimeout(toastTimer)
  toastTimer = setTimeout(() => {
    currentToast.value = null
    showNext?.()
    showNext = undefined
  }, duration)
}

/** The loading masks that are up, the newest last. */
export const masks = shallowReactive<{ text: string; page?: OpenPage; cancel?: () => void }[]>([])

/** A mask covers the page that waits, not the one that the user has gone back to. */
export const currentMask = computed(() => masks.findLast(({ page }) => page === topPage.value))

/** Covers the page until the returned function is called; each caller takes away only its own mask. `cancel`: the way out of it. */
export function showMask(text = '加载中...', cancel?: () => void): () => void {
  const mask = { text, page: topPage.value, cancel }
  masks.push(mask)
  return () => {
    const at = masks.indexOf(mask)
    if (at >= 0) masks.splice(at, 1)
  }
}

export async function withMask<T>(work: Promise<T>, text?: string): Promise<T> {
  const unmask = showMask(text)
  try {
    return await work
  } finally {
    unmask()
  }
}

/** For a file on its way, which may hang: the user can call it off. Then this rejects, and nothing more is told. */
export async function withCancel<T>(work: (signal: AbortSignal) => Promise<T>, text: string): Promise<T> {
  const end = new AbortController()
  const { signal } = end
  const unmask = showMask(text, () => end.abort())
  const called = new Promise<never>((_, reject) => signal.addEventListener('abort', () => reject(undefined)))
  try {
    return await Promise.race([work(signal), called])
  } finally {
    unmask()
  }
}

export interface Question {
  /** What it says may change while it is read. */
  text: MaybeRef<string>
  title: string
  confirmText: string
  /** Of the confirm button; the brand's own without it. */
  color?: string
  /** Without it there is nothing to decide, only to read. */
  cancelText: string | null
  /** Where it was asked: it waits there while another page is open, and closing the page is a no. */
  page: OpenPage | undefined
  answer: (confirmed: boolean) => void
}

/** For what the app asks by itself, whichever page is open. */
export const ofApp = { page: undefined }

export const questions = shallowReactive<Question[]>([])

export const currentQuestions = computed(() => questions.filter(({ page }) => !page || page === topPage.value))

watch(alivePages, () => questions.filter(({ page }) => page && !alivePages.includes(page)).forEach((question) => question.answer(false)))

/** A modal; true when the user confirms. The back key cancels it, and `gone`, once there is nothing left to decide. */
export function ask(
  text: MaybeRef<string>,
  { gone, ...options }: Partial<Omit<Question, 'text' | 'answer'>> & { gone?: AbortSignal } = {},
): Promise<boolean> {
  return new Promise((resolve) => {
    if (gone?.aborted) return resolve(false)
    const question: Question = {
      text,
      title: '提示',
      confirmText: '确定',
      cancelText: '取消',
      page: topPage.value,
      ...options,
      answer(confirmed) {
        const at = questions.indexOf(question)
        if (at < 0) return
        questions.splice(at, 1)
        resolve(confirmed)
      },
    }
    questions.push(question)
    gone?.addEventListener('abort', () => question.answer(false))
  })
}

export const tell = (text: string, options?: Partial<Pick<Question, 'title' | 'confirmText' | 'page'>>): Promise<boolean> =>
  ask(text, { cancelText: null, ...options })
