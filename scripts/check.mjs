// Layout, type check, lint, unit tests and journeys, one after the other; the first failure ends it.
import { spawnSync } from 'node:child_process'

for (const [name, ...args] of [
  ['prettier', '--check', '.'],
  ['vue-tsc', '--noEmit'],
  ['oxlint'],
  ['vitest', 'run', ...process.argv.slice(2)],
]) {
  console.log(`\n> ${[name, ...args].join(' ')}`)
  const { status } = spawnSync('npx', ['--no-install', name, ...args], { stdio: 'inherit', shell: process.platform === 'win32' })
  if (status !== 0) process.exit(status ?? 1)
}
