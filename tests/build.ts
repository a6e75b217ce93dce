import { build } from 'vite'

/**
 * The journeys run through the built app, with the framework's warnings on: they would fail a journey. Under vitest's own
 * value the control kit gives every field the same id.
 */
export default async function setup(): Promise<void> {
  process.env.NODE_ENV = 'development'
  await build({ mode: 'test', logLevel: 'error', build: { outDir: '.journeys' } })
}
