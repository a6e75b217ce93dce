// For a browser that acts as a phone: packages come and are checked as there, and end among the downloads.
import type { Packages } from './types'
import { sha256 } from '@/util/digest'

/**
 * Every method opens the same named cache, so a package outlasts a reload.
 */
const shelf = () => caches.open('packages')

export const packages: Packages = {
  async download(url, name) {
    const reply = await fetch(url)
    // `fetch` also resolves for a 404, whose error page would otherwise be stored as the package.
    if (!reply.ok) throw new Error(`Status ${reply.status}`)
    await (await shelf()).put(`/${name}`, reply)
  },

  has: async (name) => (await (await shelf()).match(`/${name}`)) !== undefined,

  // Only for a name that `has` confirms: without a match this throws.
  read: async (name) => (await (await shelf()).match(`/${name}`))!.arrayBuffer(),

  async remove(name) {
    await (await shelf()).delete(`/${name}`)
  },

  async install(name) {
    const link = document.createElement('a')
    link.href = URL.createObjectURL(new Blob([await packages.read(name)]))
    link.download = name
    link.click()
  },

  async installHot(url, digest) {
    const reply = await fetch(url).catch(() => null)
    if (!reply?.ok) return 'unreachable'
    // Nothing is stored here: the answer tells only whether the digest matched.
    return (await sha256(await reply.arrayBuffer())) === digest ? 'installed' : 'refused'
  },

  async restart() {
    location.reload()
  },
}
