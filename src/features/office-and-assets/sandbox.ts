import type { Sandbox } from '~/sandbox/app'
import { addFixedAssets } from './sandboxAssets'

export default function officeAndAssets(sandbox: Sandbox) {
  addFixedAssets(sandbox)
}
