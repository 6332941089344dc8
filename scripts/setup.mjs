import { execFileSync, spawnSync } from 'node:child_process'
import { existsSync, statSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { findBrowser } from './browser.mjs'

process.chdir(fileURLToPath(new URL('..', import.meta.url)))

const [major, minor] = process.versions.node.split('.').map(Number)
if (major < 20 || (major === 20 && minor < 19)) {
  console.error(`This needs Node.js 20.19 or newer; here is ${process.version}.`)
  process.exit(1)
}

export const run = (command, args, options = {}) =>
  spawnSync(command, args, { stdio: 'inherit', shell: process.platform === 'win32', ...options }).status === 0

/** Installs the packages when they are missing or older than the list of them. */
export function installPackages() {
  const installed = 'node_modules/.package-lock.json'
  if (existsSync(installed) && statSync(installed).mtimeMs >= statSync('package-lock.json').mtimeMs) return
  console.log('Installing the packages …')
  if (!run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel', 'error'])) process.exit(1)
}

/** A browser for the tests: one that is there, else one that is installed now. */
export function installBrowser() {
  if (findBrowser()) return
  console.log('No Chromium, Chrome or Edge found: installing one for the tests …')
  const isRoot = process.getuid?.() === 0
  const hasApt = (() => {
    try {
      execFileSync('apt-get', ['--version'], { stdio: 'ignore' })
      return true
    } catch {
      return false
    }
  })()
  if (isRoot && hasApt) {
    const quiet = { env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' }, stdio: ['ignore', 'ignore', 'inherit'] }
    run('apt-get', ['update', '-q'], quiet)
    run('apt-get', ['install', '-qy', 'chromium'], quiet)
  }
  if (!findBrowser()) run('npx', ['playwright-core', 'install', 'chromium'])
  if (!findBrowser()) {
    console.error('That did not work. Install Chromium or Chrome, or name one in CHROME_PATH.')
    process.exit(1)
  }
}
