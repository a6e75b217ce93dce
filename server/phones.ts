// What phones get besides commands: the version file with its packages, and pushed messages.
import { createHash } from 'node:crypto'
import type { ServerResponse } from 'node:http'
import { version } from '../package.json'
import { findMessage } from './inbox'
import { storeFile } from './files'
import { plain } from './plain'

const sha256 = (body: string) => createHash('sha256').update(body).digest('hex')
const appPackage = 'An Android package'
const hotUpdate = 'A hot update'

const ownVersion = {
  updateType: 'app',
  version,
  appUrl: storeFile('qulan.apk', 'application/vnd.android.package-archive', appPackage).path,
  appSha256: sha256(appPackage),
  wgtUrl: storeFile('qulan.zip', 'application/zip', hotUpdate).path,
  wgtSha256: sha256(hotUpdate),
}

let versionFile: object = ownVersion

/** Publishes another version: `version=1.2.0&updateType=wgt`. */
export const publish = (changes: URLSearchParams) => (versionFile = { ...ownVersion, ...Object.fromEntries(changes) })

export const publishedVersion = () => versionFile

const phones = new Set<ServerResponse>()

/** Keeps the line open, for what is pushed later. */
export function connectPhone(response: ServerResponse): void {
  response.writeHead(200, { 'content-type': 'text/event-stream', 'cache-control': 'no-store' })
  response.write(':\n\n')
  phones.add(response)
  response.on('close', () => phones.delete(response))
}

/** Sends a message of somebody's inbox to every connected phone. */
export function push(id: number) {
  const message = findMessage(id)
  const event = { title: '渠岚', content: message?.msgType, payload: { todoMessage: JSON.stringify(plain('push:todoMessage', message)) } }
  for (const phone of phones) phone.write(`data: ${JSON.stringify(event)}\n\n`)
  return { phones: phones.size, message }
}
