import { getRequestListener } from '@hono/node-server'
import { runnerImport, type Connect, type Plugin } from 'vite'
import type { createSandbox } from '../sandbox/app.ts'

type SandboxModule = { createSandbox: typeof createSandbox }

/** Matches the app's own files. All other requests go to the back-ends. */
const ownFiles = /^\/(\?|$|index\.html|app\/|static\/|src\/|sandbox\/|node_modules\/|@)/

function respondWith(middlewares: Connect.Server, load: () => Promise<SandboxModule>) {
  let current: SandboxModule | undefined
  let listener: ReturnType<typeof getRequestListener>
  middlewares.use((request, response, next) => {
    if (ownFiles.test(request.url!)) return next()
    load().then(loaded => {
      // Keep the state of the sandbox until its code changes.
      if (loaded !== current)
        listener = getRequestListener(loaded.createSandbox().app.fetch, {
          overrideGlobalObjects: false,
        })
      current = loaded
      return listener(request, response)
    }, next)
  })
}

/** Serves the sandbox on the app's own port, in `npm run dev` and `npm start`. */
export function sandbox(): Plugin {
  return {
    name: 'sandbox',
    apply: () => !process.env.VITEST,
    configureServer: server =>
      respondWith(
        server.middlewares,
        () => server.ssrLoadModule('/sandbox/app.ts') as Promise<SandboxModule>,
      ),
    configurePreviewServer({ middlewares }) {
      const alias = { '@': `${process.cwd()}/src`, '~': process.cwd() }
      const loading = runnerImport<SandboxModule>('./sandbox/app.ts', {
        configFile: false,
        resolve: { alias },
      })
      respondWith(middlewares, () => loading.then(({ module }) => module))
    },
  }
}
