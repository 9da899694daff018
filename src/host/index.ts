export { default as AppSheet } from '@/platform/AppSheet.vue'
export { default as AppDialog } from './AppDialog.vue'
export { followAddress } from './address'
export { default as BackButton } from './BackButton.vue'
export { default as BarButton } from './BarButton.vue'
export { pressBack } from './back'
export { removeTabBadge, setTabBadge } from './badges'
export { barIcons } from './barIcons'
export { default as CountBadge } from './CountBadge.vue'
export { appEvent, handOver } from './events'
export {
  ask,
  chooseFrom,
  endOutcome,
  hideToast,
  inform,
  mention,
  type Question,
  toast,
  warn,
  withLoading,
} from './feedback'
export { default as LoadFailed } from './LoadFailed.vue'
export {
  onBackPress,
  onEnter,
  onHide,
  onLoad,
  onPageScroll,
  onPullDown,
  onReachBottom,
  onResume,
  onRetry,
  onShare,
  onShow,
  onUnload,
  usePage,
  whenAwake,
} from './lifecycle'
export { default as PageHost } from './PageHost.vue'
export { type Query, queryText, readAddress, type Values } from './query'
export { isSending, whileSending } from './sending'
export { sharePage } from './sharePage'
export {
  forgetPages,
  goBack,
  isInterrupted,
  isPage,
  moveFrom,
  openPage,
  type Page,
  type PageRow,
  pageBelow,
  refreshPage,
  registerPages,
  relaunch,
  replacePage,
  retryPage,
  type ShareCard,
  stack,
  switchTab,
  topPage,
} from './stack'
export { default as TitleBar } from './TitleBar.vue'
