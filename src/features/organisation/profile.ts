import { listOf, textOf } from '@/backend/wire'
import { defineRecord } from '@/engines/record/record'
import { file, links, passage, section } from '@/engines/record/sections'
import { previewImg } from '@/widgets/viewing'
import {
  getCertificates,
  getEducation,
  getFamily,
  getOtherAttachments,
  getProfile,
  type Profile,
} from './api'

const joined = (...parts: unknown[]) => parts.map(textOf).join(' | ')
const day = (date: unknown) => textOf(date).replace(/-/g, '/')
const linesOf = (...lines: (string | false)[]) => lines.filter(Boolean).join('\n')

/** An employee's personnel record. */
export default defineRecord<Profile>({
  once: false,
  form: ({ query: { empId = '' }, ask }) => ask(getProfile, empId)?.data,
  detail({ form, ask, query: { infoId = '' } }) {
    const first = textOf(form.firstGraduateInstitution)
    const second = textOf(form.secondGraduateInstitution)
    const certificates = listOf(ask(getCertificates, infoId)?.data)
    const pictures = certificates.map(({ certificate }) => textOf(certificate))
    return [
      passage(textOf(form.name), form.position),
      passage(
        '学历学位',
        linesOf(
          first && joined(first, form.firstProfession, '全日制教育'),
          second && joined(second, form.secondProfession, '在职教育'),
        ),
      ),
      passage('技术职称', form.technicalTitle),
      section(
        '技能证书',
        links(
          certificates.map(({ name }, i) => ({
            text: textOf(name),
            open: () => previewImg(pictures, i),
          })),
        ),
      ),
      passage(
        '教育经历',
        linesOf(
          ...listOf(ask(getEducation, infoId)?.data).map(
            ({ admissionDate, graduationDate, schoolName, profession }) =>
              joined(`${day(admissionDate)} - ${day(graduationDate)}`, schoolName, profession),
          ),
        ),
      ),
      passage('奖惩情况', form.rewardsPunishment),
      passage(
        '家庭成员',
        linesOf(
          ...listOf(ask(getFamily, infoId)?.data).map(
            ({ relation, name, organization, position }) =>
              joined(relation, name, organization, position),
          ),
        ),
      ),
      section(
        '其他附件',
        links(
          listOf(ask(getOtherAttachments, infoId)?.data).flatMap(({ name, attachment }) =>
            file(name, attachment),
          ),
        ),
      ),
    ]
  },
})
