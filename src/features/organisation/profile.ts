/*
 * Lays out a personnel record as a fixed sequence of sections. Two ids drive it: empId fetches the
 * profile used as `form`, while infoId fetches certificates, education, family and attachments
 * inside `detail`. Those answers may be absent, so they are read through `?.data` and listOf.
 */
import { listOf, textOf } from '@/backend/response'
import { defineRecord } from '@/engines/record/record'
import { file, links, textSection, section } from '@/engines/record/sections'
import { previewImg } from '@/widgets/preview'
import {
  getCertificates,
  getEducation,
  getFamily,
  getOtherAttachments,
  getProfile,
  type Profile,
} from './api'

/**
 * joined('a', 'b') gives 'a | b'. No part is dropped, so a missing one still leaves its separator.
 */
const joined = (...parts: unknown[]) => parts.map(textOf).join(' | ')
/**
 * Turns 2020-09-01 into 2020/09/01; without the g flag, the second hyphen would stay.
 */
const day = (date: unknown) => textOf(date).replace(/-/g, '/')
/**
 * Removes false and empty lines, so a missing degree leaves no blank line in its section.
 */
const linesOf = (...lines: (string | false)[]) => lines.filter(Boolean).join('\n')

/** An employee's personnel record. */
export default defineRecord<Profile>({
  loadOnce: false,
  form: ({ query: { empId = '' }, load }) => load(getProfile, empId)?.data,
  detail({ form, load, query: { infoId = '' } }) {
    const first = textOf(form.firstGraduateInstitution)
    const second = textOf(form.secondGraduateInstitution)
    const certificates = listOf(load(getCertificates, infoId)?.data)
    // Must keep the order and length of `certificates`, because a link's index picks the picture
    // to preview. Leaving out entries without a picture here would shift the later ones.
    const pictures = certificates.map(({ certificate }) => textOf(certificate))
    return [
      textSection(textOf(form.name), form.position),
      textSection(
        '学历学位',
        linesOf(
          first && joined(first, form.firstProfession, '全日制教育'),
          second && joined(second, form.secondProfession, '在职教育'),
        ),
      ),
      textSection('技术职称', form.technicalTitle),
      section(
        '技能证书',
        links(
          certificates.map(({ name }, i) => ({
            text: textOf(name),
            open: () => previewImg(pictures, i),
          })),
        ),
      ),
      textSection(
        '教育经历',
        linesOf(
          ...listOf(load(getEducation, infoId)?.data).map(
            ({ admissionDate, graduationDate, schoolName, profession }) =>
              joined(`${day(admissionDate)} - ${day(graduationDate)}`, schoolName, profession),
          ),
        ),
      ),
      textSection('奖惩情况', form.rewardsPunishment),
      textSection(
        '家庭成员',
        linesOf(
          ...listOf(load(getFamily, infoId)?.data).map(
            ({ relation, name, organization, position }) =>
              joined(relation, name, organization, position),
          ),
        ),
      ),
      section(
        '其他附件',
        links(
          listOf(load(getOtherAttachments, infoId)?.data).flatMap(({ name, attachment }) =>
            file(name, attachment),
          ),
        ),
      ),
    ]
  },
})
