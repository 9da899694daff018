/*
 * Follows server-defined links in a running app and checks which pages they open and which toast
 * they raise. Each case starts from one page, follows its link, and gets back a list of addresses
 * with any toast text last. The table covers links chosen by type, by words in the address and by
 * the ids in `mainExt`; the last test uses a mall that has neither a car park nor a cinema.
 */
import { expect, test } from 'vitest'
import type { LinkItem } from '@/backend/records/common/links'
import { hideToast, openPage, registerPages, stack } from '@/host'
import { notices } from '@/host/feedback'
import { addressOf } from '@/host/stack'
import { store } from '@/platform/storage'
import { openApp } from '@/testing/openApp'
import { pages } from '../../registry'
import { advNavigate } from './linkOpener'

const start = '/pages/null/main'
const blank = async () => ({ default: () => null })
const wine = { wechatUrl: 'packagesE/x/main?mainId=9&conversionList=1' }

/** What a link opens above the present page, and what it says. */
async function follow(link: LinkItem | undefined, mall = 1) {
  const app = await openApp(start)
  // Empty components stand in for the pages, so a case depends on the address that was opened and
  // not on what the page does.
  registerPages(pages.map(({ path }) => ({ path, component: blank })))
  openPage(start)
  // `currentMallId` reads this key, which is how the mall's id gets into addresses such as
  // `marketId=1`.
  store('hotmId', mall)
  // The result includes whatever toast is showing, so one raised before the link must be gone.
  hideToast()
  await advNavigate(link)
  await app.settle()
  expect(notices.loading).toBeUndefined()
  // Without a toast the last entry is undefined; the filter drops it, so a link that does nothing
  // gives an empty list.
  return [...stack.value.slice(1).map(addressOf), notices.toast?.text].filter(Boolean)
}

// `mainExt` is split at its commas and loses the first and last pieces: ',5,' leaves the id 5 and
// opens that record, while '5' leaves none and opens the list. With two subjects, type 3 matches
// the car park and `diningList` the restaurant, so both open, in the order of the `subjects`
// table.
test.each<[string, LinkItem | undefined, string[]]>([
  ['nothing', undefined, []],
  ['an empty link', {}, []],
  ['the member area', { linkType: '15' }, ['/packagesD/mamberArea/main?marketId=1']],
  ['parking', { linkType: 13, wechatUrl: 'cinemaIndex' }, ['/packagesA/parkPay/main?hotmId=1']],
  ['the floor guide', { linkType: 14 }, ['/packagesB/floorGuidelines/main']],
  ['the cinema', { wechatUrl: 'cinemaIndex', wechatAppid: 'wx1' }, ['/packagesH/cinemaIndex/main?id=1']],
  ['another program', { wechatUrl: 'a?mainId=1', wechatAppid: 'wx1' }, ['这个链接暂时无法打开']],
  ['a page', { wechatUrl: 'packagesC/addressList/main?type=2' }, ['/packagesC/addressList/main?type=2']],
  ['one record', { ...wine, mainExt: ',5,' }, ['/packagesC/conversionDetail/main?id=5']],
  ['several records', { ...wine, mainExt: ',5,6,' }, ['/packagesE/searchCommotdity/main?mainId=9']],
  ['an id without its commas', { ...wine, mainExt: '5' }, ['/packagesE/searchCommotdity/main?mainId=9']],
  ['no record', { ...wine, mainExt: ',,' }, ['/packagesE/searchCommotdity/main?mainId=9']],
  ['a list without a key', { wechatUrl: 'getCoupon/mainId' }, ['/packagesE/searchCoupon/main']],
  ['one car park', { wechatUrl: 'parkList?mainId=9', mainExt: ',2,' }, ['/packagesA/parkPay/main?hotmId=2']],
  [
    'two subjects',
    { linkType: 3, wechatUrl: 'diningList?mainId=9', mainExt: ',5,' },
    ['/packagesA/parkPay/main?hotmId=5', '/packagesB/diningroom-take/main?id=5'],
  ],
])('%s', async (_, link, opened) => {
  expect(await follow(link)).toEqual(opened)
})

test('a mall without a car park or a cinema says so', async () => {
  expect(await follow({ linkType: 13 }, 99)).toEqual(['该商场没有对应的停车场'])
  expect(await follow({ wechatUrl: 'cinemaIndex' }, 99)).toEqual(['该商场没有对应的影院'])
})
