import { watch } from 'vue'
import { oneAtATime } from '@/backend/loading'
import { patience, queryOf } from '@/backend/request'
import { bearer } from '@/backend/upload'
import { addLayer } from '@/platform/layers'
import { errorToast, hideLoading, loadingToast, toast } from '@/platform/notices'
import { getToken } from '@/platform/storage'
import { currentStack, open, rememberScreen } from '@/screens/stack'
import { BASE_URL } from '@/settings'

/** A path on the gateway, also one that doesn't begin with "/". What is an address already stays as it is. */
export const absolute = (address: string) =>
  /^(https?:\/\/|blob:|data:image\/)/i.test(address)
    ? address
    : `${BASE_URL}/${address.replace(/^\/+/, '')}`

/** The address of a stored file. Its name may hold "#" and "%" as they are: "3#楼.jpg". */
export const fileAddress = (address: string) =>
  absolute(address)
    .replace(/#/g, '%23')
    .replace(/%(?![\da-f]{2})/gi, '%25')

/** The address of a page that a back-end draws, for `openWeb`. */
export function serverPage(path: string, params?: object) {
  const query = queryOf(params)
  return absolute(path) + (query && (path.includes('?') ? '&' : '?') + query)
}
/** Shows a web page inside the app. */
export const openWeb = (url: string) =>
  open('/pages/common/pages/webviewCommon/webviewCommon', { url })

const missing = () => void errorToast('缺少请求链接')
const fileName = (address: string) => {
  const name = fileAddress(address)
    .replace(/\?[^/]*$/, '')
    .split('/')
    .pop()!
  try {
    return decodeURIComponent(name)
  } catch {
    return name // percent signs of another encoding
  }
}

/** Shows a stored file in the way that suits its kind. */
export function previewFile(address = '', kind = 'network') {
  const extension = fileName(address).split('.').pop()!.toLowerCase()
  if (/^(jpe?g|png|bmp|svg|gif)$/.test(extension)) previewImg(address)
  else if (/^(docx?|xlsx?)$/.test(extension)) void previewOffice(address)
  else previewPdf(address, kind)
}

/** There is only one viewer, also for somebody who taps twice before it has come. */
let uncover = () => {}
/** Shows pictures over the whole screen, the one at the index first. */
export function previewImg(addresses: string | string[] = [], index = 0) {
  const all = [addresses].flat()
  const images = all.filter(Boolean).map(fileAddress)
  if (!images.length) return missing()
  const startPosition = all.slice(0, index).filter(Boolean).length
  const isHere = rememberScreen()
  import('./pictures').then(
    ({ showImagePreview }) => {
      if (!isHere()) return
      uncover()
      const viewer = showImagePreview({
        images,
        startPosition,
        closeable: true,
        closeOnPopstate: false,
        onClose: () => uncover(),
      })
      uncover = addLayer(() => viewer?.close())
      // A screen may leave by itself, as after a decision.
      watch(currentStack().top, () => viewer?.close(), { once: true })
    },
    () => errorToast('图片打不开，请检查网络'),
  )
}

/** Shows a PDF inside the app. Of the kind "local" the address is taken as it is. */
export function previewPdf(address = '', kind = 'network') {
  if (!address) return missing()
  open('/pages/webview/index', { pdfUrl: address, kind: kind === 'network' ? undefined : kind })
}

/** The attachment of a received document: as pictures of its pages, or in the PDF viewer. */
export function previewSwPdf(
  { id = 0, title = '' }: { id?: string | number; title?: string },
  address = '',
  kind = 'network',
  asImages?: unknown,
) {
  if (!address) return missing()
  const filePath = kind === 'network' ? fileAddress(address) : address
  const page = asImages ? 'attachmentImgs/attachmentImgs' : 'webviewCommon/webviewSw'
  open(`/pages/common/pages/${page}`, { id, title, filePath })
}

/** Opens an office document with the device; a browser saves it. */
export const previewOffice = oneAtATime(async (address?: string) => {
  if (!address) return missing()
  const file = await download(fileAddress(address))
  if (!file) return
  const { openWithDevice } = await import('@/platform/opener')
  await openWithDevice(file, fileName(address)).catch(
    () => void toast('读取文件失败需下载第三方office工具（如wps）'),
  )
}).run

/** Shows a form that the back-end writes as a PDF. */
export const previewForm = oneAtATime(async (path?: string, data?: object) => {
  if (!path) return missing()
  const file = await download(serverPage(path, data), { 'Content-type': 'application/pdf' })
  if (file) previewPdf(URL.createObjectURL(file), 'local')
}).run

/** Gives nothing when it has told the user why, or when they have left the screen where they asked for the file. */
async function download(address: string, header: Record<string, string> = {}) {
  void loadingToast('加载中')
  const { signal, abort, end } = patience(120_000)
  const isHere = rememberScreen()
  const unwatch = watch(currentStack().top, abort)
  try {
    const answer = await fetch(address, { headers: { ...bearer(address), ...header }, signal })
    // A back-end may refuse with the status of a success and its usual envelope.
    const type = answer.headers.get('content-type') ?? ''
    const refusal = type.includes('application/json') && (await answer.json())
    // Where the network asks for a sign-in of its own, its page comes in place of the file.
    const isFile = !refusal && !type.includes('text/html')
    if (answer.status === 200 && isFile) return await answer.blob()
    void errorToast((answer.status === 200 && refusal.msg) || '下载失败')
  } catch {
    if (isHere()) void errorToast('下载失败')
  } finally {
    end()
    unwatch()
    void hideLoading()
  }
  return undefined
}
/** A page of a back-end that takes the sign-in from its address, which therefore stands in no log. */
export const openSignedIn = (path: string, params: object) =>
  openWeb(serverPage(path, { Authorization: getToken(), ...params }))
