import { isNative } from './runtime'

export const camera = () =>
  navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } })
export const release = (stream: MediaStream) => stream.getTracks().forEach(track => track.stop())

/** Asks the user for the use of the camera, if they haven't been asked yet. */
export async function askForCamera() {
  try {
    release(await camera())
    return true
  } catch {
    return false
  }
}

/** The phone's own scanner; undefined in a browser, which has none. Gives nothing when the user has left it. */
export const phoneScanner = isNative
  ? async () => {
      // The plugin's own front would bring a second scanner along, for browsers.
      const { registerPlugin } = await import('@capacitor/core')
      const scanner = registerPlugin<{
        scanBarcode: (options: object) => Promise<{ ScanResult: string }>
      }>('CapacitorBarcodeScanner')
      const options = {
        hint: 0, // QR codes
        scanInstructions: '将二维码放入框内',
        scanButton: false,
        scanText: ' ',
        cameraDirection: 1,
        scanOrientation: 1,
        android: { scanningLibrary: 'zxing' },
      }
      return scanner.scanBarcode(options).then(
        ({ ScanResult }) => ScanResult,
        () => undefined,
      )
    }
  : undefined

interface Detector {
  detect: (picture: HTMLVideoElement) => Promise<{ rawValue: string }[]>
}
interface DetectorClass {
  new (options: { formats: string[] }): Detector
  getSupportedFormats: () => Promise<string[]>
}

/** Reads QR codes from the camera's picture: with the browser's own reader, or with a library where it has none. */
export async function codeReader(): Promise<Detector> {
  const own = (globalThis as { BarcodeDetector?: DetectorClass }).BarcodeDetector
  // Some browsers have the reader, but nothing behind it.
  const known = await own?.getSupportedFormats().catch(() => undefined)
  if (own && known?.includes('qr_code')) return new own({ formats: ['qr_code'] })
  const { BarcodeDetector } = await import('./codes')
  return new BarcodeDetector({ formats: ['qr_code'] })
}
