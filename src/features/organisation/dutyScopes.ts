import { ref } from 'vue'
import { newestWins } from '@/backend/loading'
import { textOf } from '@/backend/wire'
import { custom, several } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { useScreen } from '@/screens/hooks'
import { choicesFrom, nested, type Choice } from '@/widgets/choices'
import ListState from '@/widgets/ListState.vue'
import { getDeptTree, getDutyScopes, scopesSet, setDutyScopes, type Duty, type Holder } from './api'
import { unpacked } from './packed'

const split = (ids: unknown) => textOf(ids).split(',').filter(Boolean)
const entry = ({ value }: Choice) => String(value)

/** Edits the departments that an employee's duty covers in each line of business. */
export default defineForm({
  noDraft: true,
  blank: () => ({
    bgAttr: [] as string[],
    gcAttr: [] as string[],
    yqAttr: [] as string[],
    cyAttr: [] as string[],
  }),
  form(record) {
    const { query, leaveSaying } = useScreen()
    const duty = {
      deptId: '',
      userId: '',
      dutyId: '',
      ...(unpacked(query.param) as (Holder & { dutyId: Duty['id'] }) | undefined),
    }
    const departments = choicesFrom(() => getDeptTree(1), nested('id', 'label'))
    void departments.load()
    let optionId: Duty['id'] | undefined
    // Submitting before the current departments have loaded would overwrite them.
    const loaded = ref(false)
    const { run, loading, failed } = newestWins(
      () => getDutyScopes(duty),
      ({ data }) => {
        const { bgAttr, gcAttr, yqAttr, cyAttr } = data ?? {}
        optionId = data?.optionId
        Object.assign(record, {
          bgAttr: split(bgAttr),
          gcAttr: split(gcAttr),
          yqAttr: split(yqAttr),
          cyAttr: split(cyAttr),
        })
        loaded.value = true
      },
    )
    void run()
    return {
      fields: () =>
        loaded.value
          ? [
              several('bgAttr', '办公', departments, { entry, keeps: true }),
              several('gcAttr', '工程', departments, { entry, keeps: true }),
              several('yqAttr', '园区', departments, { entry, keeps: true }),
              several('cyAttr', '产业', departments, { entry, keeps: true }),
            ]
          : [custom(ListState, { loading: loading.value, failed: failed.value, onRetry: run })],
      maySubmit: loaded,
      send: () =>
        setDutyScopes({
          optionId,
          dutyId: duty.dutyId,
          userId: duty.userId,
          bgAttr: record.bgAttr.join(),
          yqAttr: record.yqAttr.join(),
          cyAttr: record.cyAttr.join(),
          gcAttr: record.gcAttr.join(),
        }),
      done() {
        scopesSet.tell(duty)
        leaveSaying('提交成功！', 2000)
      },
    }
  },
})
