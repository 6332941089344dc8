/** Which fields the approver of a step fills by agreeing: what its key contains, then signature, id, name and opinion. */
type SignedStep = readonly [
  contained: string,
  sign: string,
  id: string,
  name: string,
  opinion: string,
]

export const constructionSteps: SignedStep[] = [
  ['fieldEngineerSubmit', 'engineeringAgentSign', 'engineeringAgentId', 'engineeringAgent', ''],
  [
    'engineeringDeptManager',
    'engineeringDeptManagerSign',
    'engineeringDeptManagerId',
    'engineeringDeptManager',
    '',
  ],
  [
    'engineeringChargeLeader',
    'engineeringChargeLeaderSign',
    'engineeringChargeLeaderId',
    'engineeringChargeLeader',
    '',
  ],
  [
    'costEngineerApply',
    'constructionAgentSign',
    'constructionAgentId',
    'constructionAgent',
    'constructionDeptOpinions',
  ],
  [
    'constructionDeptManagerApply',
    'constructionDeptManagerSign',
    'constructionDeptManagerId',
    'constructionDeptManager',
    '',
  ],
  [
    'constructionChargeLeaderApply',
    'constructionChargeLeaderSign',
    'constructionChargeLeaderId',
    'constructionChargeLeader',
    '',
  ],
  ['generalManager', 'generalManagerSign', 'generalManagerId', '', 'generalManagerOpinion'],
  ['otherCompany', 'otherCompanyManagerSign', 'otherCompanyManagerId', '', 'otherCompanyOpinion'],
  ['psdAgent', 'psdAgentSign', 'psdAgentId', 'psdAgent', 'psdOpinion'],
  ['asdAgent', 'asdAgentSign', 'asdAgentId', 'asdAgent', 'asdOpinion'],
  [
    'groupChargeLeader',
    'groupChargeLeaderSign',
    'groupChargeLeaderId',
    'groupChargeLeader',
    'groupChargeLeaderOpinion',
  ],
]

export function signedFields(
  steps: SignedStep[],
  key: string,
  by: { sign: string; id: string | number; name: string; opinion: string },
) {
  const [, ...fields] = steps.find(([contained]) => key.includes(contained)) ?? []
  const values = [by.sign, by.id, by.name, by.opinion]
  return Object.fromEntries(fields.flatMap((field, i) => (field ? [[field, values[i]]] : [])))
}
