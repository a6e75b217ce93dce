import { build } from 'vite'

/** The journeys run through the app as it is delivered. */
export default async function setup(): Promise<void> {
  await build({ logLevel: 'warn', build: { outDir: '.journeys' } })
}
