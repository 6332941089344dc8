import { spawnSync } from 'node:child_process'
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
  spawnSync(command, args, { stdio: 'inherit', shell: process.platform === 'win32', ...options })
    .status === 0

/** Installs the packages when they are missing or older than the list of them. */
export function installPackages() {
  const installed = 'node_modules/.package-lock.json'
  if (existsSync(installed) && statSync(installed).mtimeMs >= statSync('package-lock.json').mtimeMs)
    return
  console.log('Installing the packages …')
  if (!run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel', 'error'])) process.exit(1)
}

/** True when the system's own packages could be installed. */
function installSystemPackage(name) {
  if (process.getuid?.() !== 0 || spawnSync('apt-get', ['--version']).error) return false
  const quiet = {
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    stdio: ['ignore', 'ignore', 'inherit'],
  }
  run('apt-get', ['update', '-q'], quiet)
  return run('apt-get', ['install', '-qy', name], quiet)
}

/** A browser for the tests and for drawing the icons: one that is there, else one that is installed now. */
export function installBrowser() {
  if (!findBrowser()) {
    console.log('No Chromium, Chrome or Edge found: installing one …')
    installSystemPackage('chromium')
    // What Playwright has fetched, it finds by itself.
    if (!findBrowser() && !run('npx', ['playwright-core', 'install', 'chromium'])) {
      console.error('That did not work. Install Chromium or Chrome, or name one in CHROME_PATH.')
      process.exit(1)
    }
  }
  // A Linux without Chinese letters draws the app's texts with no width, so that nobody can tap them.
  if (spawnSync('fc-list', [':lang=zh'], { encoding: 'utf8' }).stdout !== '') return
  console.log('No Chinese font found: installing one …')
  if (!installSystemPackage('fonts-wqy-microhei'))
    console.warn('That did not work. Without a Chinese font the browser draws no Chinese texts.')
}
