import { textOf } from '@/backend/response'
import { custom, readOnly } from '@/engines/form/fields'
import type { Share, Task } from '../api'
import Contents from './Contents.vue'

/** Returns the fields of a task's description, read-only. */
export const taskDetails = (task: Partial<Share | Task>) => [
  readOnly('工作类型', textOf(task.work_type_name)),
  readOnly('执行时间', textOf(task.task_time)),
  readOnly('工作标题', textOf(task.title)),
  custom(Contents, { task }),
]
