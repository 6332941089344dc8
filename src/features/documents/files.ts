import { textOf, type Arrived, type Sent, type Wire } from '@/backend/wire'
import { file, files, type Link } from '@/engines/record/sections'
import { toast } from '@/platform/notices'
import { open } from '@/screens/stack'
import { openSignedIn } from '@/widgets/viewing'

export interface StoredFile {
  name: string
  url: string
}
/** Returns a link to a file. If the back-end knows only its name, a tap shows a message. */
export function stored(name: unknown, url: unknown): Link[] {
  const text = textOf(name) || '文件查看'
  return url ? file(text, url) : [{ text, open: () => toast('未找到相关文件') }]
}
export const storedAs = (label: string, list: Sent<StoredFile> | null | undefined) =>
  files(list, ({ name, url }) => stored(`${label}(${textOf(name)})`, url))

interface OnlineFile {
  wpsFileId: string
  wpsAssertUrl: string
}
/** Returns links to a text in the online editor, its template parameters, and its differences from the template. */
export function onlineDocument(
  { wpsFileId, wpsAssertUrl }: Arrived<OnlineFile>,
  [text, parameters, differences]: readonly [string, string, string],
  type?: 'zc',
): Link[] {
  const editor = '/pages/home/wps/wpsWorkflowComponent'
  const inputParam: Wire = {
    fileId: wpsFileId,
    assertUrl: wpsAssertUrl,
    permission: 'read',
    type,
  }
  return [
    { text, open: () => open(`${editor}/wpsView`, { inputParam }) },
    { text: parameters, open: () => open(`${editor}/wpsParamsView`, { wpsFileId, type }) },
    {
      text: differences,
      open: () => openSignedIn('/law/contractApprovedWpsView', { wpsFileId }),
    },
  ]
}
/** Returns a link to a page that the back-end renders. */
export const view = (page: string, params: object, text = '点击查看'): Link[] => [
  { text, open: () => openSignedIn(page, params) },
]
