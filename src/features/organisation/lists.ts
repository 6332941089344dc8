/*
 * Defines the lists of staff, personnel, assets, archives and institutions. A definition pairs a
 * load function, usually fed by an id from the page parameters, with a card function and often a
 * tap that opens the next page. Where the back end answers in groups, the rows are flattened and
 * carry their heading in `group`, from which the list groups them again.
 */
import type { ApiResponse } from '@/backend/request'
import { listOf, textOf, type Unchecked } from '@/backend/response'
import { text } from '@/engines/list/filter'
import { defineList, type ListDefinition } from '@/engines/list/list'
import { callPhone } from '@/platform/phone'
import { barButton, homeButton } from '@/screens/hooks'
import { open } from '@/screens/stack'
import {
  getArchives,
  getAssets,
  getEmployees,
  getEmployeesByMainDept,
  getInstitutions,
  getPersonGroups,
  type ArchiveGroup,
  type Asset,
  type Employee,
  type InstDept,
  type Institution,
  type InstTypeGroup,
  type MainDeptEmployee,
  type PersonGroup,
} from './api'
import { encodeParam, decodeParam } from './pageParams'

const organisation = '/pages/modules/organization'
const search = text('name', '搜索职员')

/** Creates a list of a department's staff. A tap opens the page `record` of the employee. */
const staff = (record: string): ListDefinition<Employee> => ({
  // The query is ignored: matchesSearch applies the typed text to the rows that are already
  // loaded.
  load: (_query, _tab, { deptId = '' }) => getEmployees(deptId),
  pageSize: 0,
  search,
  matchesSearch: ({ nickName }, text) => textOf(nickName).includes(text),
  card: ({ name }) => ({ avatar: [name], title: name }),
  // The record pages expect uid as empId and the row's own id as infoId. A row without a uid
  // passes an undefined empId, which the opened page has to handle.
  open: ({ uid, id }) => open(record, { empId: uid, infoId: id }),
})
export const salaries = staff(`${organisation}/salary/employSalary`)
export const assets = staff(`${organisation}/asset/employAssetList`)

export const permissions = defineList<MainDeptEmployee & { deptId: string }>({
  async load(_query, _tab, { deptId = '' }) {
    const response = await getEmployeesByMainDept({ deptId })
    // One employee gives one row. The department id is copied into it because `open` receives just
    // the row and must pass the id on. `ungrouped` is a const declared below, so loading must wait
    // until the module has been evaluated.
    return ungrouped(response, employee => [{ ...employee, deptId }])
  },
  pageSize: 0,
  search,
  matchesSearch: ({ nickName }, text) => textOf(nickName).includes(text),
  card: ({ nickName }) => ({ avatar: [nickName], title: nickName }),
  open: ({ userId, deptId }) =>
    open(`${organisation}/structure/dutySettingInfo`, { param: { userId, deptId } }),
})

/** Flattens grouped data into rows. Other data stays unchanged, so that a refusal doesn't look like an empty list. */
const ungrouped = <Group, Row>(
  response: ApiResponse<Group[]>,
  rowsOf: (group: Unchecked<Group>) => Row[],
) => ({
  ...response,
  data: Array.isArray(response.data)
    ? listOf<Unchecked<Group>>(response.data).flatMap(rowsOf)
    : response.data,
})
/** Adds the group to each of its rows. An empty group gets a row without data, so that its heading is shown. */
const withGroup = <Row extends object>(group: string, rows: Row[]): (Partial<Row> & Grouped)[] =>
  rows.length ? rows.map(row => ({ ...row, group })) : [{ group } as Partial<Row> & Grouped]
/**
 * A row that carries its own heading, since flattening removes the nesting that showed where it
 * belongs.
 */
interface Grouped {
  group: string
}

export const personnel = defineList<Partial<Employee> & Grouped>({
  load: async (_query, _tab, { deptId = '' }) =>
    ungrouped(await getPersonGroups(deptId), ({ name, list }: Unchecked<PersonGroup>) => {
      const people = listOf(list) as Employee[]
      // The heading counts the people before withGroup adds its placeholder, so an empty group
      // reads (0) although it has one row.
      return withGroup(`${textOf(name)}(${people.length})`, people)
    }),
  pageSize: 0,
  setup({ reload }) {
    homeButton()
    barButton({ text: '刷新', tap: reload })
  },
  group: ({ group }) => group,
  collapsible: 'each',
  // An undefined name marks the placeholder of an empty group, which gets a heading but no card.
  card: ({ name, cellphone }) =>
    name === undefined
      ? undefined
      : {
          title: name,
          buttons: cellphone
            ? [{ text: textOf(cellphone), icon: 'phone', tap: () => callPhone(textOf(cellphone)) }]
            : [],
        },
  open: ({ uid, id }) => open(`${organisation}/personnel/personInfo`, { empId: uid, infoId: id }),
})

export const employeeAssets = defineList<Asset>({
  load: (_query, _tab, { empId = '' }) => getAssets(empId),
  pageSize: 0,
  card: ({ assetName, assetCode, assetModel, storageRoom }) => ({
    title: assetName,
    lines: [
      ['资产编号', assetCode],
      ['品牌规格型号', assetModel],
      ['存放地点', storageRoom],
    ],
  }),
})

interface Archive extends Grouped {
  /**
   * Undefined on the placeholder of an empty group, which is how `card` recognises it.
   */
  id?: string | number
  archiveType?: string | number
  /**
   * The card's title, worked out during loading because the field to show is known per group, not
   * per row.
   */
  shown?: string
}
export const archives = defineList<Archive>({
  load: async (_query, _tab, { deptId = '' }) =>
    ungrouped(
      await getArchives(deptId),
      ({ name, displayField, list }: Unchecked<ArchiveGroup>) => {
        const archives = listOf<Record<string, string>>(list)
        // The group's displayField names the field to show: if it's 'fileNum', `shown` is
        // archive.fileNum. The spread keeps id and archiveType for `open`.
        const rows = archives.map(archive => ({ ...archive, shown: archive[textOf(displayField)] }))
        return withGroup(`${textOf(name)}(${rows.length})`, rows)
      },
    ),
  pageSize: 0,
  group: ({ group }) => group,
  collapsible: 'one',
  card: ({ id, shown }) => (id === undefined ? undefined : { title: shown }),
  open: ({ id, archiveType }) =>
    open(`${organisation}/dangAn/dangAnInfoAndOption`, { id, archiveType }),
})

export const institutionDepartments = defineList<InstDept>({
  load: getInstitutions,
  pageSize: 0,
  search: text('name', '部门名称...'),
  matchesSearch: ({ deptName }, text) => textOf(deptName).includes(text),
  card: ({ deptName }) => ({ title: deptName }),
  // The next page decodes this parameter an extra time, so a text with a % needs encodeParam
  // rather than plain JSON.
  open: ({ params }) =>
    open(`${organisation}/structure/deptInstitutionList`, {
      instTypeList: encodeParam(listOf(params?.instTypeList)),
    }),
})

/** Lists the institutions (制度) from the page parameters, without a request. */
export const institutions = defineList<Institution & Grouped & { number: number }>({
  // Imitates a back-end answer, with code 200 for success. Numbers restart in each group: groups
  // of two and three institutions give 1, 2, 1, 2, 3.
  load: async (_query, _tab, { instTypeList }) => ({
    code: 200,
    data: listOf<Unchecked<InstTypeGroup>>(decodeParam(instTypeList)).flatMap(
      ({ instType, instList }) =>
        listOf(instList).map((institution, i) => ({
          ...institution,
          group: instType,
          number: i + 1,
        })),
    ),
  }),
  pageSize: 0,
  loadOnce: true,
  group: ({ group }) => group,
  collapsible: 'each',
  card: ({ number, instTitle }) => ({ title: `${number}. ${textOf(instTitle)}` }),
  // Takes off the two fields that `load` added, so that the parameter carries just the
  // institution.
  open: ({ group: _group, number: _number, ...institution }) =>
    open(`${organisation}/structure/institutionInfo`, { param: encodeParam(institution) }),
})
