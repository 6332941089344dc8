import '@/platform/fills'
import 'pdfjs-dist/legacy/build/pdf.worker.mjs'
