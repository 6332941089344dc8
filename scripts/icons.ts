/*
 * Combines the SVG drawings of the icons folder into one sprite, which the development server
 * builds on request and the production build emits as a file. Both use the name icons.svg.
 */
import { readFileSync, readdirSync } from 'node:fs'
import type { Plugin } from 'vite'

const folder = new URL('../src/icons/', import.meta.url)

/** One sprite out of the single drawings: a file `bell.svg` is shown by `<Icon name="bell" />`. */
function sprite() {
  const symbols = readdirSync(folder)
    .filter(file => file.endsWith('.svg'))
    .map(file => {
      const drawing = readFileSync(new URL(file, folder), 'utf8').trim()
      // The file bell.svg becomes a symbol with the id "bell". The patterns are anchored to both
      // ends of the text, hence the trim above.
      return drawing
        .replace(/^<svg/, `<symbol id="${file.slice(0, -4)}"`)
        .replace(/<\/svg>$/, '</symbol>')
        .replace(/ xmlns="[^"]*"/, '')
    })
  return `<svg xmlns="http://www.w3.org/2000/svg">${symbols.join('')}</svg>`
}

export function icons(): Plugin {
  return {
    name: 'icons',
    configureServer({ middlewares }) {
      middlewares.use('/icons.svg', (_request, response) => {
        response.setHeader('Content-Type', 'image/svg+xml')
        // Reading the folder again for each request makes changed drawings appear without a
        // restart.
        response.end(sprite())
      })
    },
    generateBundle() {
      this.emitFile({ type: 'asset', fileName: 'icons.svg', source: sprite() })
    },
  }
}
