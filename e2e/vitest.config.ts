import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'
import { waitOptions } from '../src/test/waitOptions.ts'

const root = fileURLToPath(new URL('..', import.meta.url))

export default defineConfig({
  // Otherwise Vitest passes the variables of the .env files on to the build.
  envDir: false,
  resolve: { alias: { '@': `${root}src`, '~': root } },
  test: {
    root,
    include: ['e2e/*.test.ts'],
    globalSetup: ['e2e/server.ts'],
    fileParallelism: false,
    testTimeout: 300_000,
    hookTimeout: 60_000,
    expect: { poll: waitOptions },
  },
})
