/*
 * Runs the static checks in parallel, once the packages are installed, and sets exit code 1 unless
 * they all pass.
 */
import { spawn } from 'node:child_process'
import { installPackages } from './setup.mjs'

installPackages()

/** Runs a check in the background and prints its output if it fails. */
function check(name, ...command) {
  const started = Date.now()
  return new Promise(resolve => {
    // On Windows, npx is a command script, which needs a shell.
    const child = spawn('npx', command, { shell: process.platform === 'win32' })
    let output = ''
    child.stdout.on('data', text => (output += text))
    child.stderr.on('data', text => (output += text))
    // Unlike "exit", "close" waits until both output streams have ended, so the collected output
    // is complete.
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
// Setting exitCode instead of calling exit lets pending output finish.
if (!checks.every(Boolean)) process.exitCode = 1
