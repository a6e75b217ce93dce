import { part } from '@/shell/parts'
import { settings } from '@/util/settings'

const blockCipher = part(() => import('./blockCipher'))

/** A password as the server wants it: DES in ECB mode under the first 8 bytes of the key, as Base64. */
export async function encipher(password: string): Promise<string> {
  const { DES } = await blockCipher()
  const bytes = new TextEncoder()
  const des = DES.create({ type: 'encrypt', key: [...bytes.encode(settings.cipherKey).subarray(0, 8)] })
  const text = [...des.update([...bytes.encode(password)]), ...des.final()]
  return btoa(String.fromCharCode(...text))
}
