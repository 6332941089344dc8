/**
 * The fields that store the signature of a step. The first entry applies whose `keyPart` text is part of the step's
 * key. The back-end's field names follow no rule, and some are misleading.
 */
export interface SignedStep {
  keyPart: string
  fields: { sign: string; id: string; name: string; opinion: string }
}

/** Columns: part of the step's key, then the fields for signature, user id, name and opinion; "-" for none. */
const stepsFrom = (table: string): SignedStep[] =>
  table
    .trim()
    .split('\n')
    .map(line => {
      const [contained = '', sign = '', id = '', name = '', opinion = ''] = line.trim().split(/\s+/)
      return { keyPart: contained, fields: { sign, id, name, opinion } }
    })

export const constructionSteps = stepsFrom(`
  fieldEngineerSubmit            engineeringAgentSign          engineeringAgentId          engineeringAgent          -
  engineeringDeptManager         engineeringDeptManagerSign    engineeringDeptManagerId    engineeringDeptManager    -
  engineeringChargeLeader        engineeringChargeLeaderSign   engineeringChargeLeaderId   engineeringChargeLeader   -
  costEngineerApply              constructionAgentSign         constructionAgentId         constructionAgent         constructionDeptOpinions
  constructionDeptManagerApply   constructionDeptManagerSign   constructionDeptManagerId   constructionDeptManager   -
  constructionChargeLeaderApply  constructionChargeLeaderSign  constructionChargeLeaderId  constructionChargeLeader  -
  generalManager                 generalManagerSign            generalManagerId            -                         generalManagerOpinion
  otherCompany                   otherCompanyManagerSign       otherCompanyManagerId       -                         otherCompanyOpinion
  psdAgent                       psdAgentSign                  psdAgentId                  psdAgent                  psdOpinion
  asdAgent                       asdAgentSign                  asdAgentId                  asdAgent                  asdOpinion
  groupChargeLeader              groupChargeLeaderSign         groupChargeLeaderId         groupChargeLeader         groupChargeLeaderOpinion
`)

export const applicationSteps = stepsFrom(`
  costEngineer              constructionAgentSign        constructionAgentId        constructionAgent             -
  constructionDeptManager   constructionManagerSign      constructionManagerId      constructionManager           -
  constructionChargeLeader  constructionPresidentSign    constructionPresidentId    constructionPresidentOpinion  -
  subCompanyAccounting      financeAgentSign             financeAgentId             financeAgent                  financeOpinion
  financeManager            financeManagerSign           financeManagerId           financeManager                -
  subCompanyChargeLeader    financePresidentSign         financePresidentId         financePresidentOpinion       -
  generalManagerReview      generalManagerSign           generalManagerId           -                             generalManagerOpinion
  otherCompany              otherCompanyManagerSign      otherCompanyManagerId      -                             otherCompanyOpinion
  engineeringChargeLeader   engineeringChargeLeaderSign  engineeringChargeLeaderId  engineeringChargeLeader       engineeringChargeLeaderOpinion
  psdAgent                  psdAgentSign                 psdAgentId                 psdAgent                      psdOpinion
  asdAgent                  asdAgentSign                 asdAgentId                 asdAgent                      asdOpinion
`)

export const paymentSteps = stepsFrom(`
  fieldEngineerPayConfirm            applyDeptAgentSign         applyDeptAgentId         applyDeptAgent         -
  engineeringDeptManagerPayConfirm   applyDeptManagerSign       applyDeptManagerId       applyDeptManager       -
  engineeringChargeLeaderPayConfirm  applyDeptChargeLeaderSign  applyDeptChargeLeaderId  applyDeptChargeLeader  -
  subCompanyAccountingPayConfirm     finaceAgentSign            finaceAgentId            finaceAgent            finaceOpinion
  financeDeptManager                 finaceManagerSign          finaceManagerId          finaceManager          -
  subCompanyChargeLeaderPayConfirm   finaceChargeLeaderSign     finaceChargeLeaderId     finaceChargeLeader     -
  generalManagerPayConfirm           generalManagerSign         generalManagerId         -                      generalManagerOpinion
  cashierPayConfirm                  cashierPaySign             cashierPayId             -                      cashierPayConfirm
`)

export const firstStepsOf142 = stepsFrom(`
  engineeringDeptConfirmerPayConfirm   applyDeptReviewerSign                    applyDeptReviewerId                    applyDeptReviewer                    -
  engineeringGeneralManagerPayConfirm  engineeringGeneralManagerPayConfirmSign  engineeringGeneralManagerPayConfirmId  engineeringGeneralManagerPayConfirm  engineeringGeneralManagerPayConfirmOpinion
  constructionAgent                    constructionAgentSign                    constructionAgentId                    constructionAgent                    constructionOpinion
  constructionConfirmer                constructionReviewerSign                 constructionReviewerId                 constructionReviewer                 -
  constructionDeptManager              constructionDeptManagerSign              constructionDeptManagerId              constructionDeptManager              -
  financeDirector                      financeDirectorSign                      financeDirectorId                      financeDirector                      financeDirectorOpinion
  viceManager                          viceManagerSign                          viceManagerId                          viceManager                          viceManagerOpinion
  deputyManager                        deputyManagerSign                        deputyManagerId                        deputyManager                        deputyManagerOpinion
  psdAgent                             psdAgentSign                             psdAgentId                             psdAgent                             psdOpinion
  asdAgent                             asdAgentSign                             asdAgentId                             asdAgent                             asdOpinion
  groupChargeLeader                    generalManagerSign                       generalManagerId                       -                                    generalManagerOpinion
`)

export const stepsOf132 = stepsFrom(`
  constructionAgent        constructionAgentSign        constructionAgentId        constructionAgent        constructionOpinion
  constructionConfirmer    constructionReviewerSign     constructionReviewerId     constructionReviewer     -
  constructionDeptManager  constructionDeptManagerSign  constructionDeptManagerId  constructionDeptManager  -
  groupChargeLeader        groupChargeLeaderSign        groupChargeLeaderId        groupChargeLeader        groupChargeLeaderOpinion
`)

export const laterStepsOf142 = stepsFrom(`
  constructionAgent        constructionAgentSign        constructionAgentId        constructionAgent        constructionOpinion
  constructionDeptManager  constructionDeptManagerSign  constructionDeptManagerId  constructionDeptManager  -
  fieldEngineerPayConfirm  applyDeptAgentSign           applyDeptAgentId           applyDeptAgent           applyDeptOpinion
  psdAgent                 psdAgentSign                 psdAgentId                 psdAgent                 psdOpinion
  asdAgent                 asdAgentSign                 asdAgentId                 asdAgent                 asdOpinion
  chiefAgent               chiefAgentSign               chiefAgentId               chiefAgent               chiefOpinion
  groupChargeLeader        groupChargeLeaderSign        groupChargeLeaderId        groupChargeLeader        groupChargeLeaderOpinion
`)

export interface Signer {
  sign: string
  id: string | number
  name: string
  opinion: string
}
/** Returns the signature fields of a step. Several tables may have an entry for it. */
export const signedFields = (tables: SignedStep[][], key: string, signer: Signer) =>
  Object.fromEntries(
    tables.flatMap(steps => {
      const { fields } = steps.find(({ keyPart }) => key.includes(keyPart)) ?? {}
      return Object.entries(fields ?? {})
        .filter(([, field]) => field !== '-')
        .map(([what, field]) => [field, signer[what as keyof Signer]])
    }),
  )
