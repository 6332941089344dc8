import { build, preview } from 'vite'
import type { TestProject } from 'vitest/node'
import { brokenAnswers } from './answers'

declare module 'vitest' {
  export interface ProvidedContext {
    origin: string
  }
}

/** Serves the built app with the sandbox, as `npm start` does. */
export default async function setup(project: TestProject) {
  // With Vitest's variables the server would lack the sandbox, and the app would contain a test build of Vue.
  const { VITEST, NODE_ENV } = process.env
  delete process.env.VITEST
  process.env.NODE_ENV = 'production'
  await build({ logLevel: 'error', mode: 'production', envDir: false })
  const server = await preview({ preview: { port: 4599 }, plugins: [brokenAnswers()] })
  Object.assign(process.env, { VITEST, NODE_ENV })
  project.provide('origin', server.resolvedUrls!.local[0]!.replace(/\/$/, ''))
  return () => server.close()
}
