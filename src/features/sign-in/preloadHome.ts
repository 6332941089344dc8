import { findPage } from '@/screens/pages'

/** Preloads the code of the home tab while the user signs in, and then that of dialogs. */
export const preloadHome = () =>
  void findPage('/pages/home/homeIndex/home')
    .then(page => Promise.all([page?.load(), import('@/icons/sprite')]))
    .then(() => import('@/platform/dialog'))
    .catch(() => {})
