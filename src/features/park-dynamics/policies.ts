/** Policies for companies that may move into the park. They are part of the app. */
export interface PolicyArticle {
  title: string
  /**
   * Plain text in the entries of `policyList`, but HTML in `policy`, so the two need different
   * rendering.
   */
  text: string
  source: string
  cover?: string
}
const source = '澜州云栖科创园'
/**
 * Each pair holds a title and a text. The defaults keep both fields typed as strings even when the
 * compiler treats array elements as possibly undefined.
 */
export const policyList: PolicyArticle[] = [
  ['云栖科创园入园企业扶持办法', '对新入园的科技企业，按租赁面积给予首年租金补贴。'],
  ['高新技术企业认定奖励细则', '首次通过认定的企业，给予一次性奖励。'],
  ['人才公寓申请指南', '入园企业的骨干人才可申请人才公寓，租期最长三年。'],
  ['科技成果转化补助办法', '支持高校院所与园区企业联合开展成果转化。'],
  ['中小企业贷款贴息通知', '园区企业当年新增贷款，按实际利息给予贴息。'],
  ['知识产权资助标准', '发明专利授权后，按件给予资助。'],
  ['绿色园区建设倡议', '鼓励企业使用可再生能源，建设绿色工厂。'],
  ['企业上市培育计划', '对进入上市辅导的企业，提供全程服务。'],
  ['创业孵化基地入驻须知', '初创团队可免租使用工位六个月。'],
  ['园区公共实验平台开放目录', '检测、打样、仿真等设备向入园企业开放预约。'],
].map(([title = '', text = '']) => ({ title, text, source }))

/**
 * The full article for the first title in `policyList`.
 */
export const policy: PolicyArticle = {
  title: '云栖科创园入园企业扶持办法',
  source,
  text: `<p>为支持科技企业入园发展，制定本办法。</p>
<p><b>一、扶持对象</b><br>在园区注册并纳税的科技企业。</p>
<p><b>二、扶持内容</b><br>首年按实缴租金的百分之五十给予补贴，第二年按百分之三十给予补贴。</p>
<p><b>三、办理方式</b><br>企业向园区服务中心提交申请，材料齐全的十个工作日内办结。</p>`,
}
