import { defineList } from '@/engines/list/list'
import { toast } from '@/platform/notices'
import { barButton } from '@/screens/hooks'
import { getBuildings, type Building } from '../api'

/** The buildings of a project. There is no endpoint for changes. */
export default defineList<Building>({
  setup: () =>
    barButton({
      text: '修改',
      tap: () => toast('单体情况暂不能在手机上保存，请在电脑上修改', 3000),
    }),
  load: (_query, _tab, { projectNumber = '' }) => getBuildings(projectNumber),
  pageSize: 0,
  loadOnce: true,
  empty: '数据为空',
  card: ({ name, building }) => ({
    lines: [
      ['楼栋号(栋)', name],
      ['工程造价(万元)', building?.buildingCost],
      ['建筑面积(万平米)', building?.buildingArea],
      ['层数(层)', building?.buildingFloor],
    ],
  }),
})
