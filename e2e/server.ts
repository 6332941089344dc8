import { build, preview } from 'vite'
import type { TestProject } from 'vitest/node'
import { brokenAnswers } from './answers'

declare module 'vitest' {
  export interface ProvidedContext {
    origin: string
  }
}

/** The built app with the stand-in behind it, as `npm start` shows it. */
export default async function setup(project: TestProject) {
  // Vitest's own variables would take the stand-in out of the server, and put a framework for tests into the app.
  const { VITEST, NODE_ENV } = process.env
  delete process.env.VITEST
  process.env.NODE_ENV = 'production'
  await build({ logLevel: 'error', mode: 'production', envDir: false })
  const server = await preview({ preview: { port: 4599 }, plugins: [brokenAnswers()] })
  Object.assign(process.env, { VITEST, NODE_ENV })
  project.provide('origin', server.resolvedUrls!.local[0]!.replace(/\/$/, ''))
  return () => server.close()
}
