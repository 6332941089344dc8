/*
 * Sends the requests for vehicle approvals. The fleet and the form become parts of the path, so
 * one function serves each combination; lists and history are read with `quiet.get`, decisions are
 * sent with `post`.
 */
import { post, quiet } from '@/backend/request'

/** The back-ends of the two companies in the group that rent cars. */
export type Fleet = 'carrent' | 'carrentTZ'
/**
 * These values go into the URL unchanged, so their spelling counts, including the capital C of
 * `CarRentInSwap`.
 */
export type VehicleForm =
  | 'carRentIn'
  | 'CarRentInSwap'
  | 'carRentFeeRegistrationMain'
  | 'carRinse'
  | 'deposit'
  | 'carMaintain'

export interface VehicleStep {
  des?: string
  time?: string
}
export interface VehicleDecision {
  ids: unknown[]
  approvalDes: string
  /** 2 to approve, 3 to reject. */
  approvalStatus: 2 | 3
}

export const vehicleTodoList = (fleet: Fleet, form: VehicleForm, query: object) =>
  quiet.get(`/${fleet}/api/car/${form}/todoList`, query)
export const vehicleDoneList = (fleet: Fleet, form: VehicleForm, query: object) =>
  quiet.get(`/${fleet}/api/car/${form}/doneList`, query)
export const vehicleHistory = (fleet: Fleet, query: { bzId: unknown; type: string }) =>
  quiet.get<unknown, VehicleStep>(`/${fleet}/api/car/approvalList`, query)
export const decideVehicle = (fleet: Fleet, form: VehicleForm, body: VehicleDecision) =>
  post(`/${fleet}/api/car/${form}/approval`, body)
