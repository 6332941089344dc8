// Pages that show a file or a web page, and the "not found" page.

import { notePage, withProps, type Page } from '@/screens/pages'

const onlineDocument: Omit<Page, 'path'> = {
  title: '在线文档',
  load: () => import('./OnlineDocument.vue'),
}
const attachment = (asPictures: boolean): Omit<Page, 'path'> => ({
  title: '收文附件查看',
  load: withProps(
    () => import('./Attachment.vue'),
    async () => ({ asPictures }),
  ),
})

export const pages: Page[] = [
  {
    path: '/pages/common/pages/webviewCommon/webviewCommon',
    title: '岚栖云',
    load: () => import('./WebPage.vue'),
  },
  {
    path: '/pages/webview/index',
    title: '文件预览',
    load: () => import('@/engines/web/PdfPage.vue'),
  },
  { path: '/pages/common/pages/webviewCommon/webviewSw', ...attachment(false) },
  { path: '/pages/common/pages/attachmentImgs/attachmentImgs', ...attachment(true) },
  {
    path: '/pages/common/pages/formAntiFake/formAntiFake',
    title: '表单防伪',
    load: () => import('./FormAntiFake.vue'),
  },
  { path: '/pages/home/wps/wpsWorkflowComponent/wpsView', ...onlineDocument },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/rvFiles/fwItemWordWPS',
    ...onlineDocument,
  },
  {
    path: '/pages/common/pages/watermark/watermark',
    title: '水印',
    load: () => import('@/widgets/Watermark.vue'),
  },
  // The app has no links to these, but their addresses must open a page.
  { path: '/pages/common/pages/404/404', title: 'not found', load: notePage('页面不存在') },
  { path: '/pages/common/index', title: '岚栖云', load: notePage() },
]
