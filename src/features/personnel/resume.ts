import { defineRecord } from '@/engines/record/record'
import { textSection, rows, section } from '@/engines/record/sections'

export interface Applicant {
  nickName: string
  genderName: string
  birthdate: string
  educationBackgroundName: string
  profession: string
  workSeniority: string
  skillCertificate: string
  currentCompanyName: string
  currentPostName: string
  intentionCompanyName: string
  intentionPostName: string
  workExperience: string
  applyReason: string
}

export default defineRecord<Applicant>({
  form: ({ row }) => row,
  detail: ({ form }) => [
    section(
      '申请人信息',
      rows(
        ['申请人', form.nickName],
        ['性别', form.genderName],
        ['出生年月', form.birthdate],
        ['学历', form.educationBackgroundName],
        ['专业', form.profession],
        ['工作年限', form.workSeniority],
        ['资质、职称及其他证书', form.skillCertificate],
      ),
    ),
    section(
      '岗位信息',
      rows(
        ['现部门(公司)', form.currentCompanyName],
        ['现岗位', form.currentPostName],
        ['志愿部门', form.intentionCompanyName],
        ['志愿岗位', form.intentionPostName],
      ),
    ),
    textSection('工作经历', form.workExperience),
    textSection('报名理由', form.applyReason),
  ],
})
