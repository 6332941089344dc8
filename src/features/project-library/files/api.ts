import { quiet } from '@/backend/request'
import { isOk, listOf, parseJson, textOf } from '@/backend/response'
import type { Link } from '@/engines/record/sections'
import { toast } from '@/platform/notices'
import { rememberScreen } from '@/screens/stack'
import { previewPdf } from '@/widgets/preview'

const infoUrl = (name: string) => `/gcgl/api/infoManage/${name}`

/** An entry of a JSON list of images: the response of one upload, or several images with one description. */
interface Upload {
  response?: { data?: { url?: string } }
  uploadImage?: unknown
}
export const parseUploads = (json: unknown) =>
  listOf<Upload>(parseJson(json)).flatMap(({ response, uploadImage }) =>
    Array.isArray(uploadImage) ? uploadImage.map(textOf) : textOf(response?.data?.url),
  )
export interface StoredFile {
  url: string
  name?: string
}
export const parseFiles = (json: unknown) => listOf<StoredFile>(parseJson(json))

export interface Licence {
  itemName: string
  /** Identifies the files for the back-end. */
  tableName: string
  /** 1: there are files */
  status: number
  createTime: string
}
export const getLicences = async (projectNumber: string) => {
  const response = await quiet.get<Licence[]>(infoUrl('getProjectNineTeenItemsFiles'), {
    projectNumber,
  })
  if (!isOk(response) || listOf(response.data).length) return response
  // If nothing has been uploaded yet, show the required licences from the catalogue.
  const catalogue = await quiet.get<Licence[]>(infoUrl('getNineteenItemForAppInfo'))
  const missing = listOf(catalogue.data)
    .filter(({ tableName }) => textOf(tableName))
    .map(item => ({ ...item, status: 0 }))
  return { ...catalogue, data: missing as unknown as typeof catalogue.data }
}
export const getDrawings = (projectNumber: string) =>
  quiet.get<Record<string, string>[]>(infoUrl('getProjectDrawingFile'), { projectNumber })
export const getTechnicalFiles = (projectNumber: string) =>
  quiet.get<{ hyjy: string; aqjy: string; jsjd: string }[]>(infoUrl('getProjectTechnicalFile'), {
    projectNumber,
  })
export interface Building {
  ztName: string
  projectCost: number
  buildArea: number
  floors: number
}
export const getBuildings = (projectNumber: string) =>
  quiet.get<Building[]>(infoUrl('getPmBuildZhuti'), { projectNumber })
export const getAttributes = (projectNumber: string) =>
  quiet.get<{ prjTypeName: string; prjTypeValue: string }[]>(infoUrl('getProjectTypeATrr'), {
    projectNumber,
  })
export interface Cost {
  prjCostsName: string
  prjCostsAtrrVal: number
  contractCosts: number
  closeCosts: number
  fileUrl?: string
}
export const getCosts = (projectNumber: string) =>
  quiet.get<{ costsList: Cost[] }>('/gcgl/api/projectDetail/getProjectCosts', { projectNumber })

/** Returns a link that opens the first file of an archived document. The response has no envelope. */
export const archivedFileLink = (
  text: string,
  projectNumber: string,
  tableName: unknown,
): Link[] => [
  {
    text,
    async open() {
      const isHere = rememberScreen()
      const response = (await quiet
        .get(infoUrl('getFileList'), {
          projectNumber,
          className: `${textOf(tableName)}ServiceImpl`,
        })
        .catch(() => undefined)) as { filesObj?: string } | undefined
      if (!isHere()) return
      const [first] = parseFiles(response?.filesObj)
      if (first?.url) previewPdf(first.url)
      else void toast(response ? '没有可以打开的文件' : '没有加载出来，请检查网络后重试')
    },
  },
]
