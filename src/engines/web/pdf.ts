import { getDocument, PDFWorker, type PDFDocumentProxy } from 'pdfjs-dist/legacy/build/pdf.mjs'

export type { PDFDocumentProxy }

const files = (folder: string) => new URL(`static/pdf/${folder}/`, document.baseURI).href

/** Opens a PDF in a worker. `close` also cancels a download in progress. */
export function openDocument(url: string, port: Worker, progress: (share: number) => void) {
  const worker = new PDFWorker({ port: port as unknown as null })
  const task = getDocument({
    url,
    worker,
    cMapUrl: files('cmaps'),
    standardFontDataUrl: files('standard_fonts'),
    wasmUrl: files('wasm'),
    iccUrl: files('iccs'),
    isEvalSupported: false,
  })
  task.onProgress = ({ loaded, total }: { loaded: number; total: number }) =>
    total && progress(loaded / total)
  return {
    document: task.promise,
    async close() {
      await task.destroy()
      worker.destroy()
      port.terminate()
    },
  }
}
