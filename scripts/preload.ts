import type { Plugin } from 'vite'

/**
 * The page names the code of the first screens, so that it is fetched beside the app's own and not after it: that of the
 * sign-in always, that of the home tab for whoever is signed in, and that of `others` where the address asks for them.
 */
export function preload(signIn: string, home: string, others: Record<string, string>): Plugin {
  return {
    name: 'preload',
    transformIndexHtml(_page, { bundle = {} }) {
      /** The files that a screen needs beside those that are there in any case, which `found` collects. */
      function filesOf(screen: string, found: Set<string>) {
        const files: { rel: string; href: string }[] = []
        const name = (rel: string, file: string) => {
          if (!found.has(file)) files.push({ rel, href: `./${file}` })
          found.add(file)
        }
        function add(file: string) {
          const chunk = bundle[file]
          if (chunk?.type !== 'chunk' || chunk.isEntry || found.has(file)) return
          name('modulepreload', file)
          chunk.viteMetadata?.importedCss.forEach(style => name('stylesheet', style))
          chunk.imports.forEach(add)
        }
        for (const chunk of Object.values(bundle))
          if (chunk.type === 'chunk' && chunk.moduleIds.some(id => id.endsWith(screen)))
            add(chunk.fileName)
        return files
      }
      const start = new Set<string>()
      const links = filesOf(signIn, start).map(attrs => ({
        tag: 'link',
        attrs: { ...attrs, crossorigin: true },
        injectTo: 'head' as const,
      }))
      // The shell keeps the token where only the app finds it, but not the user's id.
      const screens = [
        ['', filesOf(home, start)],
        ...Object.entries(others).map(([address, screen]) => [
          address,
          filesOf(screen, new Set(start)),
        ]),
      ]
      // A script that gets past the cleaning of a text must not run. The shell of older phones writes its own into the page.
      const policy = `if (!window.Capacitor)
  document.head.append(Object.assign(document.createElement('meta'), {
    httpEquiv: 'Content-Security-Policy',
    content: "script-src 'self' 'unsafe-eval'; worker-src 'self' blob:; object-src 'none'; base-uri 'none'",
  }))
`
      const script = `${policy}if (localStorage.getItem('token') || localStorage.getItem('userId'))
  for (const [address, links] of ${JSON.stringify(screens)})
    for (const link of location.hash.includes(address) ? links : [])
      document.head.append(Object.assign(document.createElement('link'), { crossOrigin: '' }, link))`
      // Behind a style sheet it would wait for it.
      return [{ tag: 'script', children: script, injectTo: 'head-prepend' as const }, ...links]
    },
  }
}
