import { get, path, post } from '@/backend/request'

export interface Loan {
  id: number
  store: string
  borrower: string
  reason: string
  tools: { name: string; count: string }[]
}
export const getStores = () => get<{ id: number; name: string }[]>('/tools/api/stores')
export const getLoans = (query: object) => get<never, Loan>('/tools/api/loans', query)
export const getLoan = (id: string) => get<Loan>(path`/tools/api/loans/${id}`)
export const addLoan = (body: object) => post('/tools/api/loans', body)
