/*
 * Builds a form for ticking the duties that an employee holds in one department. getDuties fills
 * both the offered duties and the ticked ids, and `send` returns the ids with the holder. The
 * checklist can open the departments of a single duty for the same holder, and saving those
 * reports back through dutyScopesSaved.
 */
import { shallowRef } from 'vue'
import { takeLatest } from '@/backend/loading'
import { listOf, textOf } from '@/backend/response'
import { custom } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { useScreen } from '@/screens/hooks'
import { open } from '@/screens/stack'
import ListState from '@/widgets/ListState.vue'
import { getDuties, dutyScopesSaved, setDuties, type Duty, type Holder } from './api'
import DutyChecklist from './DutyChecklist.vue'
import { decodeParam } from './pageParams'

/** Edits an employee's duties in a department. */
export default defineForm({
  noDraft: true,
  initialValues: () => ({ checked: [] as Duty['id'][] }),
  setup(record) {
    const { query, leaveWithToast } = useScreen()
    const holder = { deptId: '', userId: '', ...(decodeParam(query.param) as Holder | undefined) }
    const duties = shallowRef<Duty[]>([])
    const { run, loading, failed } = takeLatest(
      () => getDuties(holder),
      ({ data }) => {
        duties.value = listOf<Duty>(data?.dutyList)
        // Gives an array in each case: a missing value becomes [], a single 3 becomes [3], and [3,
        // 4] stays as it is.
        record.checked = [data?.checked ?? []].flat()
      },
    )
    void run()
    dutyScopesSaved.on(({ deptId, userId, dutyId }) => {
      // Joining compares the ids as text, so 132 from one page equals '132' from another. Events
      // for other holders are ignored.
      const isHere = [deptId, userId].join() === [holder.deptId, holder.userId].join()
      // An id that is already ticked isn't added twice, even if one is 3 and the other '3'.
      if (isHere && !record.checked.some(id => textOf(id) === textOf(dutyId)))
        record.checked.push(dutyId)
    })
    const scopes = ({ id: dutyId }: Duty) =>
      open('/pages/modules/organization/structure/dutyAttrCfg', { param: { ...holder, dutyId } })
    return {
      fields: () => [
        duties.value.length
          ? custom(DutyChecklist, { duties: duties.value, scopes }, 'checked')
          : custom(ListState, { loading: loading.value, failed: failed.value, onRetry: run }),
      ],
      // Without loaded duties, the initial empty `checked` would be sent as the employee's choice.
      maySubmit: () => duties.value.length > 0,
      send: () => setDuties({ ...holder, checked: record.checked }),
      onSuccess() {
        leaveWithToast('提交成功！', 2000)
      },
    }
  },
})
