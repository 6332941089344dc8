import type { Plugin } from 'vite'

/**
 * Adds preload links for the first screen to index.html, so that its code loads in parallel with the entry. The sign-in
 * is always preloaded. If the user is signed in, so is the home tab, or the one of `others` that the address matches.
 */
export function preload(signIn: string, home: string, others: Record<string, string>): Plugin {
  return {
    name: 'preload',
    transformIndexHtml(_page, { bundle = {} }) {
      /** Returns the files that a screen needs, except for those in `known`, and adds them to it. */
      function filesOf(screen: string, known: Set<string>) {
        const files: { rel: string; href: string }[] = []
        const addLink = (rel: string, file: string) => {
          if (!known.has(file)) files.push({ rel, href: `./${file}` })
          known.add(file)
        }
        function add(file: string) {
          const chunk = bundle[file]
          if (chunk?.type !== 'chunk' || chunk.isEntry || known.has(file)) return
          addLink('modulepreload', file)
          chunk.viteMetadata?.importedCss.forEach(style => addLink('stylesheet', style))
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
      // The native shell keeps the token in its encrypted store. There, `userId` tells whether the user is signed in.
      const screens = [
        ['', filesOf(home, start)],
        ...Object.entries(others).map(([address, screen]) => [
          address,
          filesOf(screen, new Set(start)),
        ]),
      ]
      // Blocks scripts that the sanitizer has missed, except in the native shell, which may inject inline scripts.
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
      // A script after a stylesheet would wait until that has loaded.
      return [{ tag: 'script', children: script, injectTo: 'head-prepend' as const }, ...links]
    },
  }
}
