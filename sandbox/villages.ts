/** The villages of the park, by the company that runs them. */
export const companyVillages = {
  岚栖园区运营有限公司: ['云栖科创园', '青梓科创园'],
  云麓产业发展有限公司: ['云麓产业园'],
  澄川物业服务有限公司: ['澄川人才公寓', '滨江商业街'],
  澜州湾置业有限公司: ['澜州湾智造园'],
}
export const villages = Object.values(companyVillages)
  .flat()
  .map((name, i) => ({ id: i + 1, name }))
