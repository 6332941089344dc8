import { setDialogDefaultOptions } from 'vant'

// A refused step back makes the browser go forward again: that popstate would close the very question that refused it.
setDialogDefaultOptions({ closeOnPopstate: false })
export { closeDialog, showDialog } from 'vant'
