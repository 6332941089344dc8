import { spawn } from 'node:child_process'
import { installBrowser, installPackages, run } from './setup.mjs'

installPackages()
installBrowser()

/** Runs a check in the background and shows its output when it has ended. */
function check(name, ...command) {
  const started = Date.now()
  return new Promise(resolve => {
    const child = spawn('npx', command, { shell: process.platform === 'win32' })
    let output = ''
    child.stdout.on('data', text => (output += text))
    child.stderr.on('data', text => (output += text))
    child.on('close', status => {
      console.log(`${status ? '✗' : '✓'} ${name} (${((Date.now() - started) / 1000).toFixed(1)} s)`)
      if (status) console.log(output)
      resolve(status === 0)
    })
  })
}

const checks = await Promise.all([
  check('format', 'oxfmt', '--check', '.'),
  check('lint', 'oxlint', '--deny-warnings'),
  check('templates and promises', 'eslint', 'src/**/*.{ts,vue}'),
  check('types', 'vue-tsc', '--noEmit'),
])
const tests = run('npx', ['vitest', 'run'])
const pages = run('npx', ['vitest', 'run', '--config', 'e2e/vitest.config.ts'])
process.exit(checks.every(Boolean) && tests && pages ? 0 : 1)
