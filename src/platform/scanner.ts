import { isNative } from './runtime'

/** Opens the rear camera. Pass the stream to `stopStream` when it is no longer needed. */
export const openCamera = () =>
  navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } })
export const stopStream = (stream: MediaStream) => stream.getTracks().forEach(track => track.stop())

/** Prompts for camera permission if needed. Returns whether the camera can be used. */
export async function requestCameraPermission() {
  try {
    stopStream(await openCamera())
    return true
  } catch {
    return false
  }
}

/** Opens the native QR code scanner. Resolves to undefined when the user cancels. Not available in a browser. */
export const nativeScanner = isNative
  ? async () => {
      // Don't import the plugin's package: it bundles a second scanner for browsers.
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
  detect: (video: HTMLVideoElement) => Promise<{ rawValue: string }[]>
}
interface DetectorClass {
  new (options: { formats: string[] }): Detector
  getSupportedFormats: () => Promise<string[]>
}

/** Creates a QR code detector for the camera's video: the browser's own, or a library where it has none. */
export async function createQrDetector(): Promise<Detector> {
  const NativeDetector = (globalThis as { BarcodeDetector?: DetectorClass }).BarcodeDetector
  // Some browsers define BarcodeDetector but support no formats.
  const formats = await NativeDetector?.getSupportedFormats().catch(() => undefined)
  if (NativeDetector && formats?.includes('qr_code'))
    return new NativeDetector({ formats: ['qr_code'] })
  const { BarcodeDetector } = await import('./barcodeDetector')
  return new BarcodeDetector({ formats: ['qr_code'] })
}
