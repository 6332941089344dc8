import { findPage } from '@/screens/pages'

/** Fetches the code of the home tab while the user is still busy here, and then that of the questions all screens ask. */
export const fetchHome = () =>
  void findPage('/pages/home/homeIndex/home')
    .then(page => Promise.all([page?.load(), import('@/icons/drawings')]))
    .then(() => import('@/platform/dialog'))
    .catch(() => {})
