import { textOf } from '@/backend/wire'
import { custom, shows } from '@/engines/form/fields'
import type { Share, Task } from '../api'
import Contents from './Contents.vue'

/** Returns the fields of a task's description, read-only. */
export const assignment = (task: Partial<Share | Task>) => [
  shows('工作类型', textOf(task.work_type_name)),
  shows('执行时间', textOf(task.task_time)),
  shows('工作标题', textOf(task.title)),
  custom(Contents, { task }),
]
