import { quiet } from '@/backend/request'

export interface TeamworkMenuItem {
  id: string | number
  menuName: string
  pic?: string
  appUrl?: string
  permission?: string
}
export type TeamworkMenu = Record<string, TeamworkMenuItem[]>
export const getMenu = () => quiet.post<TeamworkMenu>('/wx/api/wechat/teamwork/list')
