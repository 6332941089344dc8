/*
 * Builds the application for going out, with a date range, a route, a reason and optional photos.
 * The record already has the shape of the request, so it is sent as it is.
 */
import { textArea, date, photos } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { today } from '@/platform/dates'
import { addEpidemic, type KqAttachment } from '../api'
import { applicationOptions, proofPhoto } from '../applicationOptions'

export default defineForm({
  initialValues: () => ({
    startDate: today(),
    endDate: today(),
    locus: '',
    reason: '',
    upload: [] as KqAttachment[],
  }),
  setup(record) {
    return {
      ...applicationOptions('epidemic', '外出审批'),
      fields: () => [
        date('startDate', '开始日期', {
          min: today(),
          // Keeps the range valid. The dates are YYYY-MM-DD texts, which sort by time: moving the
          // start to 2024-03-08 also moves an end of 2024-03-05 there.
          onChange: start => {
            if (start > record.endDate) record.endDate = start
          },
        }),
        date('endDate', '结束日期', { min: record.startDate }),
        textArea('locus', '活动轨迹(出发地-交通方式-途径地点-到达地点)', {
          placeholder: '请输入活动轨迹',
        }),
        textArea('reason', '事由描述', { placeholder: '请输入外出事由' }),
        photos(
          'upload',
          '上传附件(可选,请按要求提交证明材料)',
          proofPhoto('/kq/api/epidemic/upload'),
        ),
      ],
      checks: () => [
        ['startDate', '请选择开始日期'],
        ['endDate', '请选择结束日期'],
        ['locus', '请输入轨迹'],
        ['reason', '请输入外出事由'],
      ],
      send: () => addEpidemic(record),
    }
  },
})
