/*
 * Collects a tenant's repair request and sends it with the park's name and id and the address of a
 * picture. The park starts as the one `usePark` preselects, and the mobile number as the user's
 * own. While no back-end is configured, a note appears, the picture field is left out, and
 * `addRepair` refuses without a request.
 */
import { watch } from 'vue'
import { useUser } from '@/backend/user'
import { textArea, custom, dateTime, phone, photos, select, text } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { formatDateTime } from '@/platform/dates'
import { toast } from '@/platform/notices'
import { useScreen } from '@/screens/hooks'
import { choiceList } from '@/widgets/choices'
import { addRepair, isServiceConfigured, pictures, storedPicture } from './api'
import { usePark } from './parks'
import SampleNote from './SampleNote.vue'

/** A tenant's repair request (物业报修). */
export default defineForm({
  noDraft: true,
  initialValues: () => ({
    parkId: undefined as string | number | undefined,
    repairAddress: '',
    mobile: useUser().phoneNumber,
    scheduledDate: '',
    content: '',
    pictures: [] as { url: string }[],
  }),
  setup(record) {
    const { leaveWithToast } = useScreen()
    const { parks, parkId } = usePark()
    // The preselection arrives after setup, when the parks have loaded, and must not override a
    // park the user has already picked.
    watch(parkId, id => (record.parkId ??= id))
    // Eleven digits, of which the second is 3 to 9.
    const isMobile = () => /^1[3-9]\d{9}$/.test(record.mobile)
    return {
      fields: () => [
        !isServiceConfigured() && custom(SampleNote),
        select('parkId', '所在园区', parks, { placeholder: '请选择所在园区' }),
        text('repairAddress', '报修位置'),
        phone('mobile', '手机号码', { placeholder: '请输入手机号', max: 11 }),
        dateTime('scheduledDate', '预约时间', { placeholder: '请选择预约时间' }),
        textArea('content', '问题描述', {
          placeholder: '描述位置-物品-状况等，如：一楼洗手间水龙头漏水、一栋一楼楼梯灯光不亮等...',
        }),
        isServiceConfigured() &&
          photos('pictures', '上传图片', {
            ...pictures(),
            toEntry: ({ url }) => ({ url }),
            urlOf: ({ url }) => url,
          }),
      ],
      // An empty number fails both mobile checks, so the one for a missing number stands first.
      // The computed check has to name its field.
      checks: () => [
        ['parkId', '请选择园区'],
        ['repairAddress', '请输入报修位置'],
        ['mobile', '请输入手机号'],
        [!isMobile(), '手机号码不正确', 'mobile'],
        ['scheduledDate', '请填写预约时间'],
        ['content', '请填写简介'],
      ],
      showError: () => toast('验证失败'),
      // The request carries the park's name too, which is looked up by id. `picUrl` has room for
      // one picture, the first.
      send: () =>
        addRepair({
          park: choiceList(parks).find(({ value }) => value === record.parkId)?.text ?? '',
          parkId: record.parkId ?? '',
          repairAddress: record.repairAddress,
          mobile: record.mobile,
          scheduledDate: formatDateTime(record.scheduledDate),
          content: record.content,
          picUrl: storedPicture(record.pictures[0]?.url),
        }),
      onSuccess() {
        leaveWithToast('报修成功', 2000)
      },
    }
  },
})
