import type { Picture } from '@/platform/types'
import { postForm } from '@/platform/network'
import { readToken } from '@/store/session'
import { settings } from '@/util/settings'

/** What the server reads on the side of an identity card that bears the portrait. */
export interface IdCardFront {
  name: string
  idCardNo: string
  address: string
}

/** None where it cannot be read: then it is typed. */
export async function readIdCard(picture: Pick<Picture, 'url' | 'name'>): Promise<Partial<IdCardFront> | undefined> {
  try {
    const form = new FormData()
    form.append('type', 'front')
    form.append('images', await (await fetch(picture.url)).blob(), picture.name)
    const { status, body } = await postForm(`${settings.server}/platform/api/baidu/ocr/idCardOcr`, form, { webToken: readToken() })
    const reply = JSON.parse(body) as { code?: number; data?: IdCardFront | null } | null
    return status === 200 && Number(reply?.code) === 200 ? (reply?.data ?? undefined) : undefined
  } catch {
    return undefined
  }
}
