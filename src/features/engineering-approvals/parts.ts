import { textOf } from '@/backend/response'
import { file, links, rows, section } from '@/engines/record/sections'
import { openWithToken } from '@/widgets/preview'

/** A link to the complete form, a web page of the back-end. */
export const completeFormLink = (view: string, formId: unknown) =>
  textOf(formId) &&
  section(
    '',
    rows([
      '详情',
      [{ text: '查看详情', open: () => openWithToken(`/gcgl/AntiFake/${view}`, { formId }) }],
    ]),
  )

/** A section with a link to a file that has no name. */
export const fileLinkSection = (title: string, address: unknown) =>
  textOf(address) && section(title, links(file('点击查看', address)))
