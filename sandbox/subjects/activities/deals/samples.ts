/*
 * Sample addresses for the group-buy and flash-sale lists and one group-buy detail, paired with
 * the same customer's phone; widget ids are looked up on each call instead of being written out.
 */
import type { Samples } from '../../../core'
import { customerPhone } from '../../common/people/accounts'
import { widgetId } from '../../mall/pageBuilder/definitions'
import { frameworkIds } from '../../mall/pageBuilder/links'

export const samples: Samples = () =>
  [
    `/packagesG/groupBuyList/main?id=${widgetId(frameworkIds.home, 'groupBuying')}`,
    `/packagesG/flashSaleList/main?id=${widgetId(frameworkIds.home, 'seckill')}&endTime=10:00&status=0`,
    '/packagesG/groupBuyDetail/main?groupFlag=PT20260002&goodsId=522',
  ].map(address => ({ address, phone: customerPhone }))
