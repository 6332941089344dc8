import { textOf, type Unchecked, type UncheckedList, type ApiRecord } from '@/backend/response'
import { file, files, type Link } from '@/engines/record/sections'
import { toast } from '@/platform/notices'
import { open } from '@/screens/stack'
import { openWithToken } from '@/widgets/preview'

export interface StoredFile {
  name: string
  url: string
}
/** Returns a link to a file. If the back-end knows only its name, a tap shows a message. */
export function fileLink(name: unknown, url: unknown): Link[] {
  const text = textOf(name) || '文件查看'
  return url ? file(text, url) : [{ text, open: () => toast('未找到相关文件') }]
}
export const labelledFileLinks = (
  label: string,
  list: UncheckedList<StoredFile> | null | undefined,
) => files(list, ({ name, url }) => fileLink(`${label}(${textOf(name)})`, url))

interface OnlineFile {
  wpsFileId: string
  wpsAssertUrl: string
}
/** Returns links to a text in the online editor, its template parameters, and its differences from the template. */
export function onlineDocument(
  { wpsFileId, wpsAssertUrl }: Unchecked<OnlineFile>,
  [text, parameters, differences]: readonly [string, string, string],
  type?: 'zc',
): Link[] {
  const editor = '/pages/home/wps/wpsWorkflowComponent'
  const inputParam: ApiRecord = {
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
      open: () => openWithToken('/law/contractApprovedWpsView', { wpsFileId }),
    },
  ]
}
/** Returns a link to a page that the back-end renders. */
export const serverPageLink = (page: string, params: object, text = '点击查看'): Link[] => [
  { text, open: () => openWithToken(page, params) },
]
