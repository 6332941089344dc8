import { shallowRef } from 'vue'
import { newestWins } from '@/backend/loading'
import { listOf, textOf } from '@/backend/wire'
import { custom } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { useScreen } from '@/screens/hooks'
import { open } from '@/screens/stack'
import ListState from '@/widgets/ListState.vue'
import { getDuties, scopesSet, setDuties, type Duty, type Holder } from './api'
import DutyTicks from './DutyTicks.vue'
import { unpacked } from './packed'

/** Edits an employee's duties in a department. */
export default defineForm({
  noDraft: true,
  blank: () => ({ checked: [] as Duty['id'][] }),
  form(record) {
    const { query, leaveSaying } = useScreen()
    const holder = { deptId: '', userId: '', ...(unpacked(query.param) as Holder | undefined) }
    const duties = shallowRef<Duty[]>([])
    const { run, loading, failed } = newestWins(
      () => getDuties(holder),
      ({ data }) => {
        duties.value = listOf<Duty>(data?.dutyList)
        record.checked = [data?.checked ?? []].flat()
      },
    )
    void run()
    scopesSet.on(({ deptId, userId, dutyId }) => {
      const isHere = [deptId, userId].join() === [holder.deptId, holder.userId].join()
      if (isHere && !record.checked.some(id => textOf(id) === textOf(dutyId)))
        record.checked.push(dutyId)
    })
    const scopes = ({ id: dutyId }: Duty) =>
      open('/pages/modules/organization/structure/dutyAttrCfg', { param: { ...holder, dutyId } })
    return {
      fields: () => [
        duties.value.length
          ? custom(DutyTicks, { duties: duties.value, scopes }, 'checked')
          : custom(ListState, { loading: loading.value, failed: failed.value, onRetry: run }),
      ],
      maySubmit: () => duties.value.length > 0,
      send: () => setDuties({ ...holder, checked: record.checked }),
      done() {
        leaveSaying('提交成功！', 2000)
      },
    }
  },
})
