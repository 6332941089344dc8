/*
 * Defines the detail pages of departments, duties, institutions and archives. Departments and
 * archives are fetched by the ids in the query, while duties and institutions arrive whole in
 * `param`, encoded by the page that opened them. `form` supplies this main data, and `detail`
 * turns it into sections, for duties and archives with the help of further loads.
 */
import { getDicList } from '@/backend/dictionaries'
import { listOf, recordOf, textOf, labelFor, type Unchecked } from '@/backend/response'
import { defineRecord } from '@/engines/record/record'
import {
  collapsedSection,
  links,
  custom,
  textSection,
  rows,
  section,
  type Link,
  type Part,
} from '@/engines/record/sections'
import { open } from '@/screens/stack'
import {
  getArchive,
  getDepartment,
  getDutyRelations,
  type ArchiveRecord,
  type DeptOptionInfo,
  type Duty,
  type Institution,
} from './api'
import DutyChart from './DutyChart.vue'
import { encodeParam, decodeParam } from './pageParams'

const structure = '/pages/modules/organization/structure'

const dutiesIn = ({ dutyList }: Unchecked<DeptOptionInfo>): Link[] =>
  listOf(dutyList).map(duty => ({
    text: textOf(duty.dutyName),
    // Sends the whole duty, because its page takes the data from `param` and requests just the
    // relations.
    open: () => open(`${structure}/dutyInfo`, { param: encodeParam(duty) }),
  }))
/**
 * Gives a collapsed section per type, headed for example 制度建设：行政管理. Without types the result is
 * [], which the department page shows as 待配置。。。.
 */
const institutionsIn = (name: string, { instTypeList }: Unchecked<DeptOptionInfo>): Part[] =>
  listOf(instTypeList).map(({ instType, instList }) =>
    collapsedSection(
      `${name}：${textOf(instType)}`,
      links(
        listOf(instList).map((institution, i) => ({
          text: `${i + 1}. ${textOf(institution.instTitle)}`,
          open: () => open(`${structure}/institutionInfo`, { param: encodeParam(institution) }),
        })),
      ),
    ),
  )

export const department = defineRecord<DeptOptionInfo>({
  loadOnce: false,
  form: ({ query: { deptId = '' }, load }) => load(getDepartment, { deptId })?.data,
  detail({ form, query: { deptId } }) {
    const permissions = {
      text: '设置员工权限',
      open: () => open(`${structure}/dutySetting`, { deptId }),
    }
    /** Options that show more than text. */
    const specialOptions: Record<string, (name: string) => Part[]> = {
      // Without duties this gives [false], which counts as nothing to show, just like an empty
      // array.
      工作职责: name => [dutiesIn(form).length > 0 && section(name, links(dutiesIn(form)))],
      制度建设: name => institutionsIn(name, form),
      权限管理: name => [section(name, links([permissions]))],
    }
    // The back end decides which options appear and in which order. A special option is found by
    // its exact optionName, so the keys above must match those names.
    return listOf(form.deptOption).flatMap(({ optionName, optionDetail }) => {
      const name = textOf(optionName)
      // Undefined means an ordinary option, while [] or [false] means a special one without
      // content. The two cases lead to different texts below.
      const special = specialOptions[name]?.(name)
      // An ordinary option without text repeats its name: 部门简介 is shown as 部门简介。。。.
      if (!special) return textSection(name, optionDetail || `${name}。。。`)
      return special.some(Boolean) ? special : textSection(name, '待配置。。。')
    })
  },
})

export const duty = defineRecord<Duty>({
  form: ({ query: { param } }) => recordOf(decodeParam(param)),
  detail({ form, load }) {
    const { id = '', empId, roleId, functionCode } = form
    // The relations may be absent, so the rows below read them with `?.` and the duty's own texts
    // don't depend on them.
    const related = load(getDutyRelations, { dutyId: id, empId, roleId, functionCode })?.data
    return [
      textSection('职责名称', form.dutyName),
      textSection('职责描述', form.dutyDesc || '暂无内容'),
      section(
        '相关信息',
        rows(
          ['相关人员', related?.empName],
          ['相关角色', related?.roleName],
          ['相关职能', related?.functionDesc],
        ),
      ),
      section('流程图', custom(DutyChart)),
    ]
  },
})

export const institution = defineRecord<Institution>({
  form: ({ query: { param } }) => recordOf(decodeParam(param)),
  // Without a text the entry is falsy instead of a section with nothing in it.
  detail: ({ form }) => [form.instDesc && textSection('', form.instDesc)],
})

export const archive = defineRecord<ArchiveRecord>({
  loadOnce: false,
  // Both values come from the tapped row of the archive list, and the request takes the type along
  // with the id.
  form: ({ query: { id = '', archiveType = '' }, load }) =>
    load(getArchive, { id, archiveType })?.data,
  detail({ form, load }) {
    // If the dictionary yields no label, the bare code is shown, so that the value doesn't
    // disappear from its row.
    const label = (code: unknown, dictType: string) =>
      labelFor(code, load(getDicList, dictType)) ?? code
    return [
      rows(
        ['项目名称', form.projectName],
        ['项目编号', form.projectCode],
        ['档案载体', label(form.archiveModel, 'archive_model')],
        ['工程类别', label(form.projectType, 'archive_project_type')],
        ['移交阶段', label(form.submitStage, 'archive_submit_stage')],
        ['移交单位', form.deptName],
        ['移交经办人', form.submitOperatorName],
        ['案卷号', form.fileNum],
        ['应交数量', form.shouldSubmitNum],
        ['已交数量', form.alreadySubmitNum],
        ['本次已交数量', form.currentSubmitNum],
        ['缺失数量', form.hiatusSubmitNum],
        ['总页码', form.totalPage],
        ['备注', form.remark],
        ['接收单位', form.receiveDeptName],
        ['接收经办人', form.receiveOperatorName],
        ['累计实收数量', form.alreadyReceiveNum],
        ['应收数量', form.shouldReceiveNum],
        ['移交得分', form.score],
      ),
    ]
  },
})
