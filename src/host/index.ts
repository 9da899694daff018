export { default as AppDialog } from './AppDialog.vue'
export { followAddress } from './address'
export { default as BackButton } from './BackButton.vue'
export { pressBack } from './back'
export { removeTabBadge, setTabBadge } from './badges'
export { appEvent } from './events'
export { ask, chooseFrom, hideLoading, hideToast, showLoading, toast } from './feedback'
export {
  onBackPress,
  onHide,
  onLoad,
  onPageScroll,
  onPullDown,
  onReachBottom,
  onShare,
  onShow,
  onUnload,
  usePage,
} from './lifecycle'
export { default as PageHost } from './PageHost.vue'
export { type Query, queryText, readAddress, type Values } from './query'
export { sharePage } from './sharePage'
export {
  goBack,
  openPage,
  type Page,
  type PageRow,
  pageBelow,
  registerPages,
  relaunch,
  replacePage,
  type ShareCard,
  stack,
  switchTab,
  topPage,
} from './stack'
