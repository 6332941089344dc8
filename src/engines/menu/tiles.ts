import { toast } from '@/platform/notices'
import { openIfBuilt } from '@/screens/stack'
import type { Tile } from '@/widgets/TileCard.vue'
import type { MenuTile } from './menu'

export const tilesOf = (tiles: readonly MenuTile[]): Tile[] =>
  tiles.map(([text, icon, page]) => ({
    text,
    icon,
    open: () => (page ? openIfBuilt(page) : toast('功能暂未开放', 2000)),
  }))
