import { path } from '@/backend/request'
import type { Unchecked } from '@/backend/response'
import type { KindOverrides } from '@/engines/approval/kind'
import type { Link } from '@/engines/record/sections'
import { previewForm } from '@/widgets/preview'
import { decideOwnForm, getOwnForm, type OwnForm } from './api'
import { commonRequest, type CommonRow } from './commonRequest'

/** Defines an approval with its own form endpoint. All of these share one list endpoint, which takes the type. */
export const ownForm = <Form extends object>(
  type: string,
  name: OwnForm,
  options: KindOverrides<CommonRow, Form> & { stepTitle?: 'taskName' | 'approveName' },
) =>
  commonRequest<Form>(type, {
    lists: ['getApprovalListByType', 'getApprovalListHisByType'],
    extraParams: { type },
    // Pending applications may have the status null or ''. Without the field they can't be decided.
    canDecide: ({ row }) => Number(row.status) === 0,
    form: ({ row, load }) => load(getOwnForm<Form>, name, row.id)?.data,
    decide: ({ agree, comment }, { row }) =>
      decideOwnForm(name, agree, { id: row.id, approveDesc: comment }),
    ...options,
  })

export const ownFormPreview = ({ id }: Unchecked<CommonRow>, place = 'commonRequest'): Link[] => [
  {
    text: '查看表单记录',
    open: () => previewForm(path`/colligate/api/${place}/previewByType/${id}`),
  },
]
