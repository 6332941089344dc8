import { ref, watchEffect } from 'vue'
import { takeLatest } from '@/backend/loading'
import { isOwnId, useUser } from '@/backend/user'
import { textArea, custom, files, heading, readOnly, text } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { suggestionUpload } from '@/features/suggestions/api'
import { useScreen } from '@/screens/hooks'
import { open, redirect } from '@/screens/stack'
import { previewFile } from '@/widgets/preview'
import { add, ruleConfig, type MailFile } from './api'
import Hint from './Hint.vue'

const records = '/pages/modules/officeAuto/homeCollaborate/page/mailboxManage/mailRecord'

export default defineForm({
  initialValues: () => ({ title: '', content: '', files: [] as MailFile[] }),
  setup(record) {
    const { isVisible, openAfterToast } = useScreen()
    const user = useUser()

    // Redirect the secretary to the received mails.
    const isSecretary = ref(false)
    void takeLatest(ruleConfig, ({ data }) => {
      isSecretary.value = isOwnId(data?.secretary)
    }).run()
    watchEffect(() => {
      if (isSecretary.value && isVisible.value)
        void redirect('/pages/home/homeAgency/page/mailbox/mailbox')
    })

    return {
      fields: () => [
        !isSecretary.value && [
          custom(Hint, {
            icon: 'mailbox',
            text: '遇到问题了？有什么疑惑？请简要的描述一下，书记会跟你预约时间当面解惑。',
          }),
          text('title', '你的问题或建议：', {
            max: 30,
            counted: true,
            placeholder: '标题,例如:关于某某事项的问题或建议',
          }),
          textArea('content', '简述', {
            max: 200,
            placeholder: '请简要描述你在工作过程中的遇到问题或建议',
          }),
          files('files', '附件', {
            to: suggestionUpload,
            max: 10,
            maxBytes: 30 * 1024 ** 2,
            accept: '.png,.jpg,.jpeg,.pdf',
            button: '+附件上传',
            toEntry: ({ url }, { name, size }): MailFile & { size: number } => ({
              name,
              size,
              url,
              fileName: name,
            }),
            open: ({ url }) => previewFile(url),
            errorText: name => `${name}上传失败`,
          }),
          heading('你的联系方式：'),
          readOnly('公司部门：', user.deptName),
          readOnly('联系电话：', user.phoneNumber),
          custom(Hint, {
            text: '请检查联系电话是否有误，如需修改请前往云平台后台个人信息页面进行更新。此联系电话将用于短信等通知。',
          }),
        ],
      ],
      checks: () => [
        ['title', '请输入标题'],
        ['content', '请输入简述'],
        [!user.deptName, '请输入公司部门'],
        [!user.phoneNumber, '请输入联系电话'],
      ],
      submitText: '确认提交',
      staysOpen: true,
      buttons: [{ text: '申请记录', tap: () => open(records) }],
      send: () =>
        add({
          ...record,
          deptId: user.deptId,
          deptName: user.deptName,
          phoneNumber: user.phoneNumber,
        }),
      onSuccess: () => openAfterToast('提交成功', records),
    }
  },
})
