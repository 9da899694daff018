/*
 * Lists the pages that show a widget's full list. Widget ids are looked up by kind or title when
 * the function runs, so they follow the current revision of the page.
 */
import type { Samples } from '../../../core'
import { customerPhone } from '../../common/people/accounts'
import { widgetId } from './definitions'
import { frameworkIds } from './links'

const { home, mall } = frameworkIds

/**
 * The first tab's id is the widget's times ten: 100016 gives 1000160 on an unchanged home page.
 */
const firstNewsTab = () => `curId=${widgetId(home, '新鲜事') * 10}&mainId=1&childType=information`

export const samples: Samples = () =>
  [
    `/packagesE/mallList/main?id=${widgetId(home, 'mall')}`,
    `/packagesE/moreCommodityList/main?id=${widgetId(home, '本周好物')}`,
    `/packagesE/moreCoupon/main?id=${widgetId(home, 'voucher')}&marketId=54`,
    `/packagesE/moreShopList/main?for=shop&id=${widgetId(home, '值得一逛')}&childType=1&marketId=54`,
    `/packagesE/moreInforList/main?for=category&${firstNewsTab()}&marketId=54`,
    `/packagesE/moreMallList/main?id=${widgetId(mall, 'mall')}`,
    `/packagesE/moreParkList/main?id=${widgetId(mall, 'park')}`,
  ].map(address => ({ address, phone: customerPhone }))
