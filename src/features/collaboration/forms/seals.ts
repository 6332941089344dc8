import { getDicList, type DictItem } from '@/backend/dictionaries'
import { noApprovers } from '@/engines/form/approvers'
import { choicesFrom, named } from '@/engines/form/choices'
import { area, day, number, photos, pick, rows } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { addSbuSealGroup, addSealGroup, type ColligateAttachment, type SealRow } from '../applications'
import { affairs, attachment } from './affairs'

const unionSeal = '澜州岚栖集团工会公章'
const blankRow = (): SealRow => ({ sealName: '', event: '', number: '' })

/** The group's seals stand in a dictionary; those of a subsidiary are typed. */
const seals = (isGroup: boolean) =>
  defineForm({
    blank: () => ({
      acceptDeptId: undefined as string | number | undefined,
      applydate: '',
      remarks: '',
      fileList: [] as ColligateAttachment[],
      dataList: [{ ...blankRow(), dictLabel: '' }] as SealRow[],
      sealflag: 0 as 0 | 1,
      approvers: noApprovers(),
    }),
    form(record) {
      const ofGroup = () => (record.sealflag ? 'colligate_seal_of_union' : 'colligate_sealprimary')
      const { frame, departments, reload, ...steps } = affairs(record, {
        chainOf: isGroup ? ofGroup : () => 'colligate_sbu_seal',
        department: () => record.acceptDeptId,
        approveType: 'seal_primary',
      })
      const names = choicesFrom(getDicList, named<DictItem>('dictLabel', 'dictLabel'))
      if (isGroup) void names.load({ dictType: 'seal_name' })
      const required = true
      return {
        ...frame,
        fields: () => [
          pick('acceptDeptId', '申请部门:', departments, {
            required,
            placeholder: '请选择申请部门',
            changed: reload,
          }),
          day('applydate', '申请日期:', { required, placeholder: '请选择申请日期', max: record.applydate }),
          area('remarks', '备注:'),
          photos('fileList', '上传附件:', { ...attachment, required }),
          rows('dataList', '印章', {
            add: '新增印章',
            blank: blankRow,
            fields: () => [
              isGroup &&
                pick('sealName', '印章名称:', names, {
                  required,
                  placeholder: '请选择印章名称',
                  changed(name) {
                    record.sealflag = name === unionSeal ? 1 : 0
                    void reload()
                  },
                }),
              !isGroup && area('sealName', '印章名称:', { required, placeholder: '请输入内容' }),
              area('event', '事由:', { required, placeholder: '请输入内容' }),
              number('number', '份数:', { required }),
            ],
          }),
          ...steps.approvers(),
        ],
        checks: () => [
          ...steps.stepChecks(),
          [!record.acceptDeptId, '请选择申请部门'],
          [!record.applydate, '请选择申请日期'],
          [!record.fileList.length, '请上传附件'],
        ],
        send() {
          const { approvers: _, sealflag, ...body } = record
          const approvalList = steps.approvalList()
          return isGroup
            ? addSealGroup({ ...body, sealflag, approvalList })
            : addSbuSealGroup({ ...body, approvalList })
        },
      }
    },
  })

export const groupSeal = seals(true)
export const companySeal = seals(false)
