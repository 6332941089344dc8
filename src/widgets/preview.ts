import { watch } from 'vue'
import { oneAtATime } from '@/backend/loading'
import { timeoutSignal, queryOf } from '@/backend/request'
import { authorizationHeader } from '@/backend/upload'
import { errorToast, hideLoading, loadingToast, toast } from '@/platform/notices'
import { addOverlay } from '@/platform/overlays'
import { getToken, storage } from '@/platform/storage'
import { currentStack, open, rememberScreen } from '@/screens/stack'
import { BASE_URL, mayReceiveToken } from '@/settings'

/** Returns the full URL of a path on the gateway, with or without a "/" in front. Full URLs stay as they are. */
export const absoluteUrl = (address: string) =>
  /^(https?:\/\/|blob:|data:image\/)/i.test(address)
    ? address
    : `${BASE_URL}/${address.replace(/^\/+/, '')}`

/** Returns the URL of a stored file. File names can contain unescaped "#" and "%", as in "3#楼.jpg". */
export const fileUrl = (address: string) =>
  absoluteUrl(address)
    .replace(/#/g, '%23')
    .replace(/%(?![\da-f]{2})/gi, '%25')

/** Returns the URL of a page that a back-end renders, for `openWeb`. */
export function serverPageUrl(path: string, params?: object) {
  const query = queryOf(params)
  return absoluteUrl(path) + (query && (path.includes('?') ? '&' : '?') + query)
}
/**
 * Replaces the token in the address of a screen, which users share and browsers remember. Random, so that no link from
 * outside can ask for the token.
 */
function tokenMark() {
  const stored = storage.get<string>('token-mark')
  if (stored) return stored
  const mark = `token-${crypto.getRandomValues(new Uint32Array(4)).join('-')}`
  storage.set('token-mark', mark)
  return mark
}
const encodedToken = () => encodeURIComponent(getToken())
/**
 * Returns true for the GET requests that change something, such as the sign-in of the computer that shows a QR code, or
 * the withdrawal of attendance records. Other users can store them as the address of a file or page: a tap on that
 * would give them the session, or cancel the reader's leave.
 */
const changesData = (address: string) =>
  /qrLogin|logout|revert(Leave|Travel|Epidemic|Out)|cancel(Overtime|Writeoff)|(add|sub)_entry|set_todo_status|sent_collection/i.test(
    // Ignores tabs and decodes letters such as "%4c", as browsers do.
    new URLSearchParams(address.replace(/[\t\r\n]/g, '')).toString(),
  )
/**
 * Puts the token back into a URL that `openWeb` has passed on. No page outside the group gets it, as whoever was sent
 * such a URL knows the mark.
 */
export const withToken = (url: string) =>
  mayReceiveToken(url) && !changesData(url) ? url.replaceAll(tokenMark(), encodedToken()) : url
/** Opens a web page inside the app. */
export const openWeb = (url: string) =>
  open('/pages/common/pages/webviewCommon/webviewCommon', {
    url: getToken() ? url.replaceAll(encodedToken(), tokenMark()) : url,
  })

const reportNoAddress = () => void errorToast('缺少请求链接')
const fileName = (address: string) => {
  const name = fileUrl(address)
    .replace(/\?[^/]*$/, '')
    .split('/')
    .pop()!
  try {
    return decodeURIComponent(name)
  } catch {
    return name // not encoded as UTF-8
  }
}

/** Opens a stored file in the viewer for its type. */
export function previewFile(address = '', kind = 'network') {
  const extension = fileName(address).split('.').pop()!.toLowerCase()
  if (/^(jpe?g|png|bmp|svg|gif)$/.test(extension)) previewImg(address)
  else if (/^(docx?|xlsx?)$/.test(extension)) void previewOffice(address)
  else previewPdf(address, kind)
}

/** Unregisters the picture viewer as an overlay. There is only one viewer, even after a double tap. */
let removeOverlay = () => {}
/** Opens the picture viewer, starting with the picture at `index`. */
export function previewImg(addresses: string | string[] = [], index = 0) {
  const all = [addresses].flat()
  const images = all.filter(Boolean).map(fileUrl)
  if (!images.length) return reportNoAddress()
  const startPosition = all.slice(0, index).filter(Boolean).length
  const isHere = rememberScreen()
  import('./imagePreview').then(
    ({ showImagePreview }) => {
      if (!isHere()) return
      removeOverlay()
      const viewer = showImagePreview({
        images,
        startPosition,
        closeable: true,
        closeOnPopstate: false,
        onClose: () => removeOverlay(),
      })
      removeOverlay = addOverlay(() => viewer?.close())
      // A screen can close by itself, for example after a decision.
      watch(currentStack().top, () => viewer?.close(), { once: true })
    },
    () => errorToast('图片打不开，请检查网络'),
  )
}

/** Opens a PDF inside the app. With the kind `local` the address is used as it is. */
export function previewPdf(address = '', kind = 'network') {
  if (!address) return reportNoAddress()
  open('/pages/webview/index', { pdfUrl: address, kind: kind === 'network' ? undefined : kind })
}

/** Opens the attachment of a received document in the PDF viewer, or as pictures of its pages. */
export function previewSwPdf(
  { id = 0, title = '' }: { id?: string | number; title?: string },
  address = '',
  kind = 'network',
  asImages?: unknown,
) {
  if (!address) return reportNoAddress()
  const filePath = kind === 'network' ? fileUrl(address) : address
  const page = asImages ? 'attachmentImgs/attachmentImgs' : 'webviewCommon/webviewSw'
  open(`/pages/common/pages/${page}`, { id, title, filePath })
}

/** Opens an office document in another app. A browser downloads it. */
export const previewOffice = oneAtATime(async (address?: string) => {
  if (!address) return reportNoAddress()
  const file = await download(fileUrl(address))
  if (!file) return
  const { openWithDevice } = await import('@/platform/opener')
  await openWithDevice(file, fileName(address)).catch(
    () => void toast('读取文件失败需下载第三方office工具（如wps）'),
  )
}).run

/** Opens a PDF that needs the user's token: a form that the back-end renders, or a stored file. */
export const previewForm = oneAtATime(async (path?: string, data?: object) => {
  if (!path) return reportNoAddress()
  const address = fileUrl(serverPageUrl(path, data))
  const file = await download(address, { 'Content-type': 'application/pdf' })
  if (file) previewPdf(URL.createObjectURL(file), 'local')
}).run

/** Downloads a file. Returns undefined if that fails, after telling the user, or if the user has left the screen. */
async function download(address: string, header: Record<string, string> = {}) {
  if (changesData(address)) return void errorToast('下载失败')
  void loadingToast('加载中')
  const { signal, abort, end } = timeoutSignal(120_000)
  const isHere = rememberScreen()
  const unwatch = watch(currentStack().top, abort)
  try {
    const response = await fetch(address, {
      headers: { ...authorizationHeader(address), ...header },
      signal,
    })
    // A back-end can refuse with the status 200 and its usual JSON response.
    const type = response.headers.get('content-type') ?? ''
    const refusal = type.includes('application/json') && (await response.json())
    // A captive portal returns its sign-in page instead of the file.
    const isFile = !refusal && !type.includes('text/html')
    if (response.status === 200 && isFile) return await response.blob()
    void errorToast((response.status === 200 && refusal.msg) || '下载失败')
  } catch {
    if (isHere()) void errorToast('下载失败')
  } finally {
    end()
    unwatch()
    void hideLoading()
  }
  return undefined
}
/** Opens a page of a back-end that expects the token in its URL. Never log this URL. */
export const openWithToken = (path: string, params: object) =>
  openWeb(serverPageUrl(path, { Authorization: getToken(), ...params }))
