import { getRequestListener } from '@hono/node-server'
import { runnerImport, type Connect, type Plugin } from 'vite'
import type { createSandbox } from '../sandbox/app.ts'

type Loaded = { createSandbox: typeof createSandbox }

/** What belongs to the app itself; every other address is the gateway's. */
const ownFiles = /^\/(\?|$|index\.html|app\/|static\/|src\/|sandbox\/|node_modules\/|@)/

function answerWith(middlewares: Connect.Server, load: () => Promise<Loaded>) {
  let current: Loaded | undefined
  let answer: ReturnType<typeof getRequestListener>
  middlewares.use((request, response, next) => {
    if (ownFiles.test(request.url!)) return next()
    load().then(loaded => {
      // A changed module starts with fresh state, an unchanged one keeps what has happened in it.
      if (loaded !== current)
        answer = getRequestListener(loaded.createSandbox().app.fetch, {
          overrideGlobalObjects: false,
        })
      current = loaded
      return answer(request, response)
    }, next)
  })
}

/** The stand-in back-end on the app's own port, in the development server and behind `npm initialValue`. */
export function sandbox(): Plugin {
  return {
    name: 'sandbox',
    apply: () => !process.env.VITEST,
    configureServer: server =>
      answerWith(
        server.middlewares,
        () => server.ssrLoadModule('/sandbox/app.ts') as Promise<Loaded>,
      ),
    configurePreviewServer({ middlewares }) {
      const alias = { '@': `${process.cwd()}/src`, '~': process.cwd() }
      const loading = runnerImport<Loaded>('./sandbox/app.ts', {
        configFile: false,
        resolve: { alias },
      })
      answerWith(middlewares, () => loading.then(({ module }) => module))
    },
  }
}
