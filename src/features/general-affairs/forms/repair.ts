/*
 * Defines the application for an equipment repair. The choice of the responsible person depends on
 * the department, so the setup loads the staff of the selected department and starts over whenever
 * it changes. Everything else is plain input that affairsForm sends along with the approvers.
 */
import { watch } from 'vue'
import { textArea, date, select, text } from '@/engines/form/fields'
import { choicesFrom, toChoices, textChoices } from '@/widgets/choices'
import { affairsForm, noDepartment } from './affairs'
import { addEquipmentRepair, getDepartmentUsers } from './api'

export default affairsForm({
  chain: 'colligate_equipmentrepair',
  approveType: 'equipment_repair',
  department: 'deptId',
  initialValues: () => ({
    deptId: noDepartment,
    userId: undefined as string | number | undefined,
    date: '',
    businessType: '',
    completionTime: '',
    documentNumber: '',
    equipmentName: '',
    assetNumber: '',
    suggestionsAndSolutions: '',
    problemDescription: '',
  }),
  setup(record) {
    const members = choicesFrom(getDepartmentUsers, toChoices('userId', 'nickName'))
    // Without a department there is nothing to request, so this does nothing and the field shows
    // its hint to select one first.
    const loadMembers = () => record.deptId && members.load({ deptId: record.deptId })
    // The watcher below runs only on a change, so a record that already has a department needs
    // this first load.
    void loadMembers()
    watch(
      () => record.deptId,
      () => {
        // The selected person belongs to the previous department and would otherwise be submitted
        // with the new one.
        record.userId = undefined
        // Clearing comes before loading: if the department was unset, no load follows and the old
        // staff would remain selectable.
        members.clear()
        void loadMembers()
      },
    )
    return {
      fields: () => [
        select('userId', '使用责任人:', members, {
          placeholder: '请选择使用责任人',
          empty: '请先选择申请部门',
        }),
        date('date', '日期:', { placeholder: '请选择日期', onlyEarlier: true }),
        select('businessType', '业务类型:', textChoices('正常保养', '日常维修', '停工大修'), {
          placeholder: '请选择业务类型',
        }),
        date('completionTime', '预计完修时间:', {
          placeholder: '请选择预计完修时间',
          onlyEarlier: true,
        }),
        text('documentNumber', '单据号:'),
        text('equipmentName', '设备名称:'),
        text('assetNumber', '资产编号:'),
        textArea('suggestionsAndSolutions', '维修建议或方案:'),
        textArea('problemDescription', '问题简述:'),
      ],
      checks: () => [
        ['userId', '请选择使用责任人'],
        ['date', '请选择日期'],
        ['businessType', '请选择业务类型'],
        ['completionTime', '请选择预计完修时间'],
        ['documentNumber', '请输入单据号'],
        ['equipmentName', '请输入设备名称'],
        ['assetNumber', '请输入资产编号'],
        ['suggestionsAndSolutions', '请输入维修建议或方案'],
        ['problemDescription', '请输入问题简述'],
      ],
    }
  },
  add: addEquipmentRepair,
})
