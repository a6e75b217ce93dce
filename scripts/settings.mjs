import { readFileSync } from 'node:fs'

/**
 * Everybody can read the development key.
 * @param {Record<string, string>} env
 */
export const hasOwnKey = ({ VITE_CIPHER_KEY: key = '' }) =>
  key.length === 14 && !readFileSync('.env', 'utf8').includes(`VITE_CIPHER_KEY=${key}\n`)

/**
 * What a build for users still needs; the empty text when it has all.
 * @param {Record<string, string>} env
 */
export function lacking(env) {
  const operator = Object.keys(env).filter((name) => name.startsWith('VITE_OPERATOR_') && !env[name])
  const lines = [
    !hasOwnKey(env) && 'VITE_CIPHER_KEY, the 14 characters that the platform server holds: else nobody can log in there',
    !env.VITE_MAP_KEY && 'VITE_MAP_KEY: else no address can be chosen on the map, and no waybill published',
    operator.length > 0 && `${operator.join(', ')}: else 联系我们 and 关于我们 stay empty`,
  ]
  const missing = lines.filter(Boolean).join('\n  ')
  return missing && `Not for users until .env.local names\n  ${missing}`
}
