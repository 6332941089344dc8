import { get, path, quiet } from '@/backend/request'

/** The record of an exported form, to verify a printed copy. */
export interface AntiFakeFormInfo {
  applyUserId?: string | number
  tableName?: string
  exportTime?: string
  uid?: string
  isApproval?: boolean
  approvalState?: string
  source?: string
  extParams?: AntiFakeExtParam[] | null
}
export interface AntiFakeExtParam {
  fieldName: string
  fieldValue?: string | number | null
  /** The type of `link`, which replaces a missing value: 1 for a page of the app, 2 for a page of a back-end. */
  linkType?: number
  link?: string
}
export const getFormData = ({ uid }: { uid: string }) =>
  get<AntiFakeFormInfo>(path`/wx/api/wechat/formAntiFakeParam/getInfo/${uid}`)

/** Loads the pages of a received document's attachment as pictures. */
export const getPagePictures = (id: string) =>
  quiet.get<{ url: string }[]>(path`/dev-api/sw/swReceivingRecords/img_pdf/${id}`)

interface EditorAddress {
  url: string
  token: string
  appId: string
  fileType: string
}
export const getWPSUrl = (fileId: string, assetUrl: string, permission: string, fileType: string) =>
  get<EditorAddress>('/dev-api/formCenter/wps/weboffice/url', {
    _w_fileid: fileId,
    _w_assetUrl: assetUrl,
    fileType,
    _w_permission: permission,
  })
