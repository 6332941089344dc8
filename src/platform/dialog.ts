import { setDialogDefaultOptions } from 'vant'
// Only what a question shows: the kit's own list of styles for it brings 30 kB of icons along.
import 'vant/es/style/base.css'
import 'vant/es/overlay/index.css'
import 'vant/es/popup/index.css'
import 'vant/es/loading/index.css'
import 'vant/es/button/index.css'
import 'vant/es/dialog/index.css'

// A refused step back makes the browser go forward again: that popstate would close the very question that refused it.
setDialogDefaultOptions({ closeOnPopstate: false })
export { closeDialog, showDialog } from 'vant'
