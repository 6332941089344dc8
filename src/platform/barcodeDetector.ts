import { BarcodeDetector, prepareZXingModule } from 'barcode-detector/ponyfill'
// Don't add `zxing-wasm` to package.json: its version must be the one that `barcode-detector` depends on.
import wasmUrl from 'zxing-wasm/reader/zxing_reader.wasm?url'

// By default the library loads its WebAssembly from a public CDN.
prepareZXingModule({ overrides: { locateFile: () => wasmUrl } })
export { BarcodeDetector }
