import { shallowRef } from 'vue'
import { takeLatest } from '@/backend/loading'
import { isCode, isOk } from '@/backend/response'
import { textArea, date, currentAddress, photos, select } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { addDays, today } from '@/platform/dates'
import { loadingChoices, numberedFrom1, type Choice } from '@/widgets/choices'
import {
  getAddress,
  getPunchRules,
  addWriteoff,
  type KqAttachment,
  type PunchRuleConfig,
} from '../api'
import { applicationOptions, proofPhoto } from '../applicationOptions'

const twice = numberedFrom1('上班卡', '下班卡')
const fourTimes: Choice[] = [
  { value: 1, text: '上午上班卡' },
  { value: 4, text: '上午下班卡' },
  { value: 5, text: '下午上班卡' },
  { value: 2, text: '下午下班卡' },
]

export default defineForm({
  initialValues: () => ({
    date: today(),
    type: undefined as number | undefined,
    reason: '',
    upload: [] as KqAttachment[],
    address: '',
  }),
  expires: ['address', 'upload'],
  setup(record) {
    const bounds = { min: today(), max: addDays(1) }
    const rules = shallowRef<PunchRuleConfig>()
    const { run: loadRules, loading } = takeLatest(getPunchRules, ({ code, data }) => {
      if (isOk({ code })) rules.value = data
    })
    void loadRules()
    const times = () => (isCode(rules.value?.clockFrequency, 4) ? fourTimes : twice)
    const needsPhoto = () => Boolean(rules.value?.enableWriteoffUploadFile)
    const needsAddress = () => Boolean(rules.value?.enableWriteoffPosition)
    return {
      ...applicationOptions('writeoff', '核销申请'),
      fields: () => [
        date('date', '核销日期', bounds),
        select('type', '核销类型', loading.value ? loadingChoices : times()),
        textArea('reason', '核销原因', { max: 100 }),
        needsPhoto() &&
          photos('upload', '上传附件(核销须上传本人与所在地合照)', {
            ...proofPhoto('/kq/api/personalBusiness/writeoff/upload'),
            cameraOnly: true,
            successText: '上传成功',
            errorText: '照片上传失败',
          }),
        needsAddress() && currentAddress('address', '定位地址', getAddress),
      ],
      checks: () => [
        ['date', '请选择核销日期'],
        ['type', '请选择核销类型'],
        ['reason', '请输入核销原因'],
        [loading.value, '核销要求正在加载，请稍候'],
        [needsPhoto() && 'upload', '核销需上传附件'],
        [needsAddress() && 'address', '请获取定位地址'],
      ],
      send: () => addWriteoff({ ...record, type: record.type! }),
    }
  },
})
