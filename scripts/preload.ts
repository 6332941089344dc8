import type { Plugin } from 'vite'

/** The page names the code of the first screens, so that it is fetched beside the app's own and not after it. */
export function preload(firstScreens: string): Plugin {
  return {
    name: 'preload',
    transformIndexHtml(_page, { bundle = {} }) {
      const scripts = new Set<string>()
      const styles = new Set<string>()
      function add(file: string) {
        const chunk = bundle[file]
        if (chunk?.type !== 'chunk' || chunk.isEntry || scripts.has(file)) return
        scripts.add(file)
        chunk.viteMetadata?.importedCss.forEach(style => styles.add(style))
        chunk.imports.forEach(add)
      }
      for (const chunk of Object.values(bundle))
        if (chunk.type === 'chunk' && chunk.facadeModuleId?.endsWith(firstScreens))
          add(chunk.fileName)
      const link = (rel: string) => (file: string) => ({
        tag: 'link',
        attrs: { rel, crossorigin: true, href: `./${file}` },
        injectTo: 'head' as const,
      })
      return [...[...scripts].map(link('modulepreload')), ...[...styles].map(link('stylesheet'))]
    },
  }
}
