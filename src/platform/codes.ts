import { BarcodeDetector, prepareZXingModule } from 'barcode-detector/ponyfill'
import program from 'zxing-wasm/reader/zxing_reader.wasm?url'

// Else it would be fetched from a server outside the group.
prepareZXingModule({ overrides: { locateFile: () => program } })
export { BarcodeDetector }
