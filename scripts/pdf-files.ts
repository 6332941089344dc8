/*
 * Makes files of the pdfjs-dist package available below static/pdf: the development server reads
 * them on request, and the build emits them as assets under the same paths.
 */
import { readFileSync, readdirSync } from 'node:fs'
import type { Plugin } from 'vite'

/**
 * The final slash matters: without it, relative URLs would replace the last folder.
 */
const library = new URL('../node_modules/pdfjs-dist/', import.meta.url)
const folders = ['cmaps', 'standard_fonts', 'wasm', 'iccs']

/** Serves the files that the PDF viewer loads only if a document needs them: character maps, fonts, image decoders. */
export function pdfFiles(): Plugin {
  return {
    name: 'pdf-files',
    configureServer({ middlewares }) {
      middlewares.use('/static/pdf/', (request, response, next) => {
        // The prefix is already removed from the URL here. Only one listed folder and a plain file
        // name match, so "/cmaps/a/b" goes to the next handler.
        const [, folder, file] = /^\/(\w+)\/([\w.-]+)$/.exec(request.url!) ?? []
        if (!folder || !file || !folders.includes(folder)) return next()
        // Browsers compile WebAssembly while it streams in only if it has this type.
        if (file.endsWith('.wasm')) response.setHeader('Content-Type', 'application/wasm')
        response.end(readFileSync(new URL(`${folder}/${file}`, library)))
      })
    },
    generateBundle() {
      for (const folder of folders)
        for (const file of readdirSync(new URL(folder, library)))
          this.emitFile({
            type: 'asset',
            fileName: `static/pdf/${folder}/${file}`,
            source: readFileSync(new URL(`${folder}/${file}`, library)),
          })
    },
  }
}
