/*
 * Defines two applications for the use of seals, one for the group's seals and one for a
 * subsidiary's. Both share the initial record, the fields and the checks, and differ in how a seal
 * is named. For the group, selecting a seal also decides which approval chain is loaded.
 */
import { getDicList, type DictItem } from '@/backend/dictionaries'
import { textArea, date, number, photos, select, rows } from '@/engines/form/fields'
import type { Field } from '@/engines/form/form'
import { choicesFrom, toChoices } from '@/widgets/choices'
import { affairsForm, attachmentOptions, noDepartment, type Contents } from './affairs'
import { addCompanySeal, addGroupSeal, type ColligateAttachment, type SealRow } from './api'

/**
 * Compared with the selected value, which is the dictionary's dictLabel, so it must match that
 * label exactly.
 */
const unionSeal = '澜州岚栖集团工会公章'
const blankRow = (): SealRow => ({ sealName: '', event: '', number: '' })
/**
 * A function, so that each form gets its own arrays. The list starts with one row for the first
 * seal.
 */
const blank = () => ({
  acceptDeptId: noDepartment,
  applydate: '',
  remarks: '',
  fileList: [] as ColligateAttachment[],
  dataList: [{ ...blankRow(), dictLabel: '' }] as SealRow[],
})

type Application = ReturnType<typeof blank>
const contents = (sealName: Field<SealRow>): Contents<Application> => ({
  fields: () => [
    date('applydate', '申请日期:', { placeholder: '请选择申请日期', onlyEarlier: true }),
    textArea('remarks', '备注:'),
    photos('fileList', '上传附件:', attachmentOptions),
    rows('dataList', '印章', {
      addButtons: { 新增印章: blankRow },
      fields: () => [
        sealName,
        textArea('event', '事由:', { required: true, placeholder: '请输入内容' }),
        number('number', '份数:', { required: true }),
      ],
    }),
  ],
  // The attachment is mandatory here. The inputs of each seal row are marked as required on the
  // fields themselves.
  checks: () => [
    ['applydate', '请选择申请日期'],
    ['fileList', '请上传附件'],
  ],
})

export const groupSeal = affairsForm({
  chain: ({ sealflag }) => (sealflag ? 'colligate_seal_of_union' : 'colligate_sealprimary'),
  approveType: 'seal_primary',
  department: 'acceptDeptId',
  // The cast keeps the type 0 | 1, which the request body demands; a bare 0 would widen to number.
  initialValues: () => ({ ...blank(), sealflag: 0 as 0 | 1 }),
  setup(record, { reload }) {
    const seals = choicesFrom(getDicList, toChoices('dictLabel', 'dictLabel'))
    void seals.load('seal_name')
    const sealName = select<SealRow, DictItem>('sealName', '印章名称:', seals, {
      required: true,
      placeholder: '请选择印章名称',
      onChange(name) {
        // The flag must be set before reloading, because the reload reads it to select the chain.
        record.sealflag = name === unionSeal ? 1 : 0
        void reload()
      },
    })
    return contents(sealName)
  },
  add: addGroupSeal,
})

/** A subsidiary's seal is entered as text: the dictionary contains only the group's seals. */
export const companySeal = affairsForm({
  chain: 'colligate_sbu_seal',
  approveType: 'seal_primary',
  department: 'acceptDeptId',
  initialValues: blank,
  setup: () =>
    contents(textArea('sealName', '印章名称:', { required: true, placeholder: '请输入内容' })),
  add: addCompanySeal,
})
