/*
 * Lists four lottery pages to open, each as the same customer, whose phone is added to every entry
 * at the end.
 */
import type { Samples } from '../../../core'
import { customerPhone } from '../../common/people/accounts'
import { widgetId } from '../../mall/pageBuilder/definitions'
import { frameworkIds } from '../../mall/pageBuilder/links'

/**
 * A function, so the lottery widget's id is looked up on each call and not while the modules load.
 */
export const samples: Samples = () =>
  [
    {
      address: `/packagesG/lotteryList/main?id=${widgetId(frameworkIds.home, 'lottery')}&marketId=54&title=幸运抽奖`,
    },
    { address: '/packagesG/lotteryIndex/main?id=851', label: '每天三次' },
    { address: '/packagesG/lotteryIndex/main?id=855', label: '不限次数' },
    { address: '/packagesG/lotteryExchange/main' },
  ].map(sample => ({ ...sample, phone: customerPhone }))
