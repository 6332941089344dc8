/*
 * Shows and sends the owner's declaration of work for inspection. The page's query decides the
 * mode: `inspectionInfo` holds a rejected record to correct, and `history` 2 marks a late
 * declaration. Bill items are chosen on another page, and their result enters the record through
 * `setItems`, which also updates the visible summary. On sending, the scene and the other groups
 * are joined into one list, which `toFormValues` splits again when a rejected record is corrected.
 */
import dayjs from 'dayjs'
import { isCode, listOf, textOf } from '@/backend/response'
import {
  fromChoices,
  textArea,
  dateTime,
  fromPage,
  heading,
  phone,
  photos,
  select,
  rows,
  readOnly,
  text,
} from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { getOwnProjects } from '@/features/engineering-desk/api'
import { toast } from '@/platform/notices'
import { parseRecord, useScreen } from '@/screens/hooks'
import { choicesFrom, toChoices, type Choice, type Choices } from '@/widgets/choices'
import {
  declare,
  getFormerSuppliers,
  type DeclaredItem,
  type ImportantInspection,
  type PictureGroup,
  type Supplier,
} from './api'
import { useStepDone } from './changes'
import type { Photo } from './checkForms'
import {
  caption,
  photoGroups,
  watermarkOptions,
  toPictureGroups,
  type PhotoGroup,
} from './pictureGroups'
import { itemsText } from './records'

/** The result of the page that selects bill items. */
export interface Declared {
  inspectionName?: string
  inspectionLotRemark: string
  itemLists: DeclaredItem[]
}
/**
 * Used for stored records and new selections alike, so the summary reads the same in both cases.
 */
const declaredText = ({ itemLists, inspectionName, inspectionLotRemark }: Declared) =>
  itemsText(itemLists, inspectionName, inspectionLotRemark)
/**
 * Returns a new set of choices on each call, which stays empty until the caller runs `load`.
 */
export const ownProjects = () =>
  choicesFrom(getOwnProjects, toChoices('projectNumber', 'projectName'))

/**
 * The codes of `isStopWork`. Note that 2, not 0, stands for normal work.
 */
const normal = 2
const workStopped = 1
const types = [
  { value: normal, text: '正常报验' },
  { value: workStopped, text: '停工报验' },
]
/**
 * Returns an empty list if the field is missing or isn't an array, so the form can still open.
 */
const photosIn = (group: PictureGroup): Photo[] =>
  (Array.isArray(group.uploadImage) ? group.uploadImage : []).map(url => ({ url }))

const previousIn = (query: Record<string, string>) =>
  parseRecord<ImportantInspection>(query.inspectionInfo)
/** Converts a rejected declaration to values of the form. */
function toFormValues(record: ImportantInspection) {
  // Relies on the order in which `send` writes the groups, with the scene first. Of three stored
  // groups, the first becomes `scene` and the other two become `groups`. With no groups, the scene
  // is empty.
  const [scene, ...others] = listOf<PictureGroup>(record.uploadImageList)
  const declared: Declared = {
    itemLists: listOf<DeclaredItem>(record.itemLists),
    inspectionName: record.inspectionName,
    inspectionLotRemark: textOf(record.inspectionLotRemark),
  }
  // `summary` isn't stored on the server, so it's derived from the items, the lot and the remark.
  return {
    projectNumber: record.projectNumber,
    projectName: record.projectName,
    isStopWork: record.isStopWork,
    ...declared,
    summary: declaredText(declared),
    supplierInfoList: listOf<Supplier>(record.supplierInfoList),
    sceneDesc: textOf(scene?.desc),
    scene: scene ? photosIn(scene) : [],
    groups: others.map(group => ({ desc: textOf(group.desc), photos: photosIn(group) })),
  }
}

/**
 * Suppliers have no id, so the position in the list is the value and `row` carries the data. Empty
 * parts are dropped from the text, which avoids double spaces.
 */
const toSupplierChoices = (suppliers: Supplier[]): Choice<Supplier>[] =>
  suppliers.map((row, value) => ({
    value,
    text: [row.companyName, row.contactName, row.contactPhone, row.uniformSocialCreditCode]
      .map(textOf)
      .filter(Boolean)
      .join(' '),
    row,
  }))
/** A field for the suppliers of the main materials. `former` are those of earlier declarations. */
const supplierRows = (former: Choices<Supplier>) =>
  rows<{ supplierInfoList: Supplier[] }, Supplier>('supplierInfoList', '主材供应商', {
    addButtons: {
      // Adds a blank row to fill in by hand. The second button copies the chosen supplier, so that
      // editing the row doesn't change the list of choices.
      新增主材供应商: () => ({
        companyName: '',
        uniformSocialCreditCode: '',
        contactName: '',
        contactPhone: '',
      }),
      历史主材供应商: fromChoices(former, row => ({ ...row })),
    },
    fields: () => [
      text('companyName', '公司', { placeholder: '公司名称' }),
      text('uniformSocialCreditCode', '代码', { placeholder: '社会统一信用代码' }),
      text('contactName', '姓名', { placeholder: '联系人姓名' }),
      phone('contactPhone', '电话', { placeholder: '联系人电话' }),
    ],
    removable: true,
  })

/** The owner's declaration of finished work: a new one, a late one (历史报验), or the correction of a rejected one. */
export default defineForm({
  initialValues: () => ({
    applyTime: '',
    projectNumber: undefined as string | undefined,
    projectName: '',
    isStopWork: normal,
    summary: '',
    itemLists: [] as DeclaredItem[],
    inspectionName: '' as string | undefined,
    inspectionLotRemark: '',
    sceneDesc: '',
    scene: [] as Photo[],
    groups: [] as PhotoGroup[],
    supplierInfoList: [] as Supplier[],
  }),
  expires: ['scene'],
  setup(record, { fillStored }) {
    const { query } = useScreen()
    const previous = previousIn(query)
    // A missing or unreadable value gives NaN, and `|| 1` turns that into a normal declaration.
    // "2" gives 2, a late one.
    const history = Number(query.history) || 1
    const isLate = history === 2
    // Runs before the fields are built, so that they see the stored type, project and pictures.
    if (previous) fillStored(toFormValues(previous))

    const projects = ownProjects()
    void projects.load()
    const suppliers = choicesFrom(getFormerSuppliers, toSupplierChoices)
    void suppliers.load()
    // Changes the items and their summary together. Assigning `itemLists` directly would leave an
    // outdated text in the form.
    const setItems = (declared: Declared) =>
      Object.assign(record, declared, { summary: declaredText(declared) })
    const isNormal = () => isCode(record.isStopWork, normal)
    // Gives a truthy value as soon as a caption, a photo or a group exists. Otherwise an empty
    // list is sent instead of one blank group.
    const hasPictures = () => record.sceneDesc || record.scene.length || record.groups.length

    return {
      submitText: '确认提交',
      question: '是否提交？',
      // The fields follow the record: with work stopped, the bill items and suppliers disappear,
      // and the scene's upload appears once there is a caption, which its options need. The type
      // can't be changed when correcting a declaration.
      fields: () => [
        isLate && [
          heading('以下为历史数据补报，补报数据自动合格，无需检查'),
          dateTime('applyTime', '报验时间'),
        ],
        select('projectNumber', '选择项目', projects, {
          keepsUnlisted: record.projectName || true,
          // Bill items belong to a project, so choosing another one discards the selection,
          // including the lot and its remark.
          onChange(_, project) {
            record.projectName = project?.text ?? ''
            setItems({ itemLists: [], inspectionName: '', inspectionLotRemark: '' })
          },
        }),
        !previous && select('isStopWork', '报验类型', types),
        isNormal() &&
          fromPage('summary', '申报清单', {
            required: true,
            // Returns the page to open, or undefined after a message if no project is chosen, as
            // the items can't be loaded without its number.
            page() {
              if (record.projectNumber)
                return '/pages/modules/engManage/control/kestrel/owner/own-add-inspection/own-list-item/own-list-item'
              return void toast('请选择项目!', 2000)
            },
            query: {
              projectNumber: record.projectNumber,
              itemLists: record.itemLists,
              inspectionName: record.inspectionName ?? '',
              inspectionLotRemark: record.inspectionLotRemark,
            },
            toText: declaredText,
            // Ignores the text in the first argument, because `setItems` derives the summary
            // itself.
            onChange: (_, declared) => setItems(declared),
          }),
        heading('项目实景图（系统将自动添加水印信息，请勿上传带水印图片）'),
        textArea('sceneDesc', '图片描述', caption),
        record.sceneDesc
          ? photos('scene', '上传图片', { ...watermarkOptions(record, record.sceneDesc), max: 1 })
          : readOnly('上传图片', '请先填写图片描述'),
        photoGroups('新增图表描述', record),
        isNormal() && supplierRows(suppliers),
      ],
      // The second check has a condition in place of a field name, and names `summary` as the
      // field it concerns. It doesn't apply when work is stopped, and the third applies to late
      // declarations alone.
      checks: () => [
        ['projectNumber', '请选择项目!'],
        [isNormal() && !record.itemLists.length, '请选择清单项!', 'summary'],
        [isLate && 'applyTime', '请选择报验时间!'],
      ],
      // For a time of 10:00 in China, `toISOString` alone would give 02:00Z; with 8 hours added,
      // the text says 10:00Z. An empty time stays empty. The scene is put first even if it's blank
      // and other groups exist, so that its position keeps its meaning.
      send: () =>
        declare({
          importanceFlowNo: previous?.importanceFlowNo ?? null,
          inspectionName: record.inspectionName,
          inspectionLotRemark: record.inspectionLotRemark,
          itemLists: record.itemLists,
          // The back-end expects China time, although the format says UTC.
          applyTime: record.applyTime && dayjs(record.applyTime).add(8, 'hour').toISOString(),
          projectNumber: record.projectNumber,
          isStopWork: record.isStopWork,
          stopWorkTime: '',
          supplierInfoList: record.supplierInfoList,
          uploadImageList: hasPictures()
            ? toPictureGroups([{ desc: record.sceneDesc, photos: record.scene }, ...record.groups])
            : [],
          history,
        }),
      onSuccess: useStepDone(),
    }
  },
})
