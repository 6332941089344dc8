/*
 * Runs the checks and both test suites in turn, even after a failure, which makes the exit code 1.
 */
import { installBrowser, installPackages, run } from './setup.mjs'

process.env.CI ??= 'true'
installPackages()
installBrowser()

const results = [
  run('node', ['scripts/check.mjs']),
  run('npx', ['vitest', 'run']),
  run('npx', ['vitest', 'run', '--config', 'e2e/vitest.config.ts']),
]
process.exit(results.every(Boolean) ? 0 : 1)
