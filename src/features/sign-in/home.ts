import { findPage } from '@/screens/pages'

/** Fetches the code of the home tab while the user is still busy here. */
export const fetchHome = () =>
  void findPage('/pages/home/homeIndex/home')
    .then(page => Promise.all([page?.load(), import('@/icons/drawings')]))
    .catch(() => {})
