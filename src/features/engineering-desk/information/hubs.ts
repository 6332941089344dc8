import { isOk, textOf } from '@/backend/response'
import { errorToast, toast } from '@/platform/notices'
import { getSchedule, type ProjectListItem } from '../api'
import type { Hub } from './hubPage'

const base = '/pages/modules/engManage/control/fill-project-information'

export const progress: Hub = {
  index: 0,
  entries: () => ({
    计划进度: () => [`${base}/plan/plan`, { type: 'plan' }],
    实际进度: () => [`${base}/plan/plan`, { type: 'act' }],
  }),
}

export const duration: Hub = {
  index: 1,
  selectsProject: true,
  entries(project) {
    const ofProject = (page: string, needsSchedule: boolean) => async () => {
      if (!project) return void toast('请先选择项目!')
      const { projectNumber } = project
      if (needsSchedule) {
        const response = await getSchedule(projectNumber)
        if (!isOk(response)) return void toast(response.msg || '没有查到工期管理信息，请重试')
        if (!textOf(response.data?.projectManageTime)) return void toast('请先填写工期管理信息')
      }
      return [`${base}/duration-info/${page}`, { projectNumber }] as const
    }
    return {
      '工期管理：': ofProject('duration-manage/duration-manage', false),
      '开工信息：': ofProject('start-operation-info/start-operation-info', true),
      '工期影响：': ofProject('time-project-affect/time-project-affect', true),
    }
  },
}

export const information: Hub = {
  index: 2,
  selectsProject: true,
  entries(project) {
    const ofProject = (page: string, more?: (selected: ProjectListItem) => object) => () => {
      if (!project) return void errorToast('请先选择项目')
      const { projectNumber, chiefOfficeStatus } = project
      const query = {
        projectNumber,
        chiefOfficeStatus: chiefOfficeStatus ?? undefined,
        ...more?.(project),
      }
      return [`${base}/project-info/${page}`, query] as const
    }
    const withId = ({ projectId }: ProjectListItem) => ({ projectId })
    const hasBuildings = [1, 2, 3, 4].includes(Number(project?.pmProjectTypeId))
    return {
      '基本信息：': ofProject('basic-info/basic-info'),
      '五方信息：': ofProject('five-parties-info/five-parties-info', withId),
      '资金信息：': ofProject('capital-info/capital-info', withId),
      ...(hasBuildings && { '单体情况：': ofProject('monomer-condition/monomer-condition') }),
    }
  },
}
