import { isCode, listOf, textOf } from '@/backend/response'
import { defineRecord } from '@/engines/record/record'
import { rows, section } from '@/engines/record/sections'
import { getStatements, type Statement } from './api'

/** A monthly pay slip (工资明细). */
export default defineRecord<Statement>({
  form({ row, query: { id, year = '', empId }, load }) {
    // A link from elsewhere may contain the whole pay slip.
    if (!id) return row
    const response = load(getStatements, { year, ...(empId && { empId }) })
    return listOf<Statement>(response?.data?.salaryList).find(
      statement => textOf(statement.id) === id,
    )
  },
  detail({ form, query: { userType } }) {
    // Employees of this type have another pay scale.
    const isScaled = isCode(userType, 5)
    return [
      section(
        '基本信息',
        rows(
          ['员工编号', form.userCode],
          ['员工姓名', form.params?.nickName],
          ['所属单位', form.params?.belongToCompany],
          ['身份证号', form.idCard],
          ['银行卡号', form.debitCard],
          ['入档入级', form.level],
          ['年份', form.year],
          ['月份', form.month],
        ),
      ),
      section(
        '收入项目',
        rows(
          ['本月基本工资', form.baseSalary],
          ['上月岗位工资', form.lastPostWage],
          isScaled && ['薪级工资', form.payScaleWage],
          isScaled && ['津贴补助', form.subsidy],
          isScaled && ['伙食津贴', form.mealAllowances],
          isScaled && ['通信补贴', form.communicationAllowance],
          isScaled && ['交通补贴', form.transportationAllowance],
          isScaled && ['奖励性工资预发', form.incentiveSalaryAdvance],
          !isScaled && ['上月加班工资', form.lastOvertimeWage],
          !isScaled && ['优秀员工奖', form.bestAward],
          ['补发工资/其他', form.retroactiveWage],
          ['高温/取暖补贴', form.allowance],
          ['扣款', form.deduct],
        ),
      ),
      section(
        '五险一金(个人)',
        rows(
          ['养老保险', form.endowmentSelf],
          ['公积金', form.accumulationFundSelf],
          ['失业保险', form.unemploymentSelf],
          ['基本医疗保险', form.baseMedicalSelf],
          ['大病医疗保险', form.seriousIllnessSelf],
        ),
      ),
      section(
        '合计',
        rows(
          ['计税工资', form.planDutySalary],
          ['代扣个税', form.withholdingIncomeTax],
          ['五险一金小计', form.insuranceFundSubtotal],
          ['应发小计', form.subtotal],
          ['税后实发', form.netPayroll, 'main'],
          ['备注', form.remark],
        ),
      ),
    ]
  },
})
