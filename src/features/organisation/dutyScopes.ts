/*
 * Builds a form with four multi-selects of departments for one duty of one employee. The page
 * parameter identifies the duty, and getDutyScopes supplies the saved ids as comma-separated
 * strings, which are split into arrays for editing and joined again in `send`. Until that answer
 * has been applied, a ListState with a retry takes the place of the fields.
 */
import { ref } from 'vue'
import { takeLatest } from '@/backend/loading'
import { textOf } from '@/backend/response'
import { custom, multiSelect } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { useScreen } from '@/screens/hooks'
import { choicesFrom, toChoiceTree, type Choice } from '@/widgets/choices'
import ListState from '@/widgets/ListState.vue'
import {
  getDeptTree,
  getDutyScopes,
  dutyScopesSaved,
  setDutyScopes,
  type Duty,
  type Holder,
} from './api'
import { decodeParam } from './pageParams'

/**
 * Turns '7,999' into ['7', '999']. The filter removes the empty piece that splitting an empty text
 * leaves.
 */
const split = (ids: unknown) => textOf(ids).split(',').filter(Boolean)
/**
 * Entries are strings because the saved ids are cut from a string: a numeric 7 wouldn't equal the
 * '7' in the record.
 */
const entry = ({ value }: Choice) => String(value)

/** Edits the departments that an employee's duty covers in each line of business. */
export default defineForm({
  noDraft: true,
  initialValues: () => ({
    bgAttr: [] as string[],
    gcAttr: [] as string[],
    yqAttr: [] as string[],
    cyAttr: [] as string[],
  }),
  setup(record) {
    const { query, leaveWithToast } = useScreen()
    // The decoded parameter is spread last, so its ids replace the blanks.
    const duty = {
      deptId: '',
      userId: '',
      dutyId: '',
      ...(decodeParam(query.param) as (Holder & { dutyId: Duty['id'] }) | undefined),
    }
    const departments = choicesFrom(() => getDeptTree(1), toChoiceTree('id', 'label'))
    void departments.load()
    let optionId: Duty['id'] | undefined
    // Submitting before the current departments have loaded would overwrite them.
    const loaded = ref(false)
    const { run, loading, failed } = takeLatest(
      () => getDutyScopes(duty),
      ({ data }) => {
        const { bgAttr, gcAttr, yqAttr, cyAttr } = data ?? {}
        // Kept outside the record because no field edits it; `send` returns it unchanged.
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
      // Saved ids can be missing from the department tree. With `keepsUnlisted`, a stored 999 that
      // is no longer offered is still sent back.
      fields: () =>
        loaded.value
          ? [
              multiSelect('bgAttr', '办公', departments, { toEntry: entry, keepsUnlisted: true }),
              multiSelect('gcAttr', '工程', departments, { toEntry: entry, keepsUnlisted: true }),
              multiSelect('yqAttr', '园区', departments, { toEntry: entry, keepsUnlisted: true }),
              multiSelect('cyAttr', '产业', departments, { toEntry: entry, keepsUnlisted: true }),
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
      onSuccess() {
        // Carries deptId, userId and dutyId, so that the form with the employee's duties can tick
        // this one.
        dutyScopesSaved.emit(duty)
        leaveWithToast('提交成功！', 2000)
      },
    }
  },
})
