import { setDialogDefaultOptions } from 'vant'
// Import only the styles that a dialog needs: the library's own entry for it includes 30 kB of icons.
import 'vant/es/style/base.css'
import 'vant/es/overlay/index.css'
import 'vant/es/popup/index.css'
import 'vant/es/loading/index.css'
import 'vant/es/button/index.css'
import 'vant/es/dialog/index.css'

// When a dialog cancels a back navigation, the router goes forward again. That popstate must not close the dialog.
setDialogDefaultOptions({ closeOnPopstate: false })
export { closeDialog, showDialog } from 'vant'
