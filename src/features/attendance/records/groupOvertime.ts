import { defineTable } from '@/engines/table/table'
import { getGroupOvertime, type GroupOvertimeRecord } from './api'

export default defineTable<GroupOvertimeRecord>({
  heading: '集团加班申请',
  request: () => getGroupOvertime(),
  loadOnce: true,
  rotation: 'none',
  columns: [
    ['申请时间', 'createTime', { width: 146 }],
    ['姓名', 'userName', { width: 64 }],
    ['部门/公司', 'deptName'],
    ['加班类型', 'dayTypeName', { width: 80 }],
    ['加班时间', 'date', { width: 90 }],
    ['加班理由', 'reason', { width: 160 }],
    ['加班状态', 'procStatusName', { width: 80 }],
  ],
})
