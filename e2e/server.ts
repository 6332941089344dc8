import { build, preview } from 'vite'
import type { TestProject } from 'vitest/node'

declare module 'vitest' {
  export interface ProvidedContext {
    origin: string
  }
}

/** The built app with the stand-in behind it, as `npm start` shows it. */
export default async function setup(project: TestProject) {
  // Vitest's own variable would take the stand-in out of the server.
  const { VITEST } = process.env
  delete process.env.VITEST
  await build({ logLevel: 'error', mode: 'production' })
  const server = await preview({ preview: { port: 4599 } })
  process.env.VITEST = VITEST
  project.provide('origin', server.resolvedUrls!.local[0]!.replace(/\/$/, ''))
  return () => server.close()
}
