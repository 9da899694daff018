import { checkMembers, getYyUrlByMarketId } from '@/backend/mall'
import { parkInfo } from '@/backend/parking'
import type { LinkItem } from '@/backend/records/common/links'
import { ignoreFailed } from '@/backend/reply'
import { openPage, readAddress, toast, withLoading } from '@/host'
import { miniProgram } from '@/platform/miniProgram'
import { asUser, getters, isSignedIn } from '@/session'
import { openOffer } from '../coupons/openOffer'
import { openGoods } from '../goods/openGoods'
import { currentMallId } from '../malls/currentMall'
import { openNotice } from '../notices/openNotice'
import { openCarPark, openFloorGuide, openMall } from '../shops/openMall'
import { openRestaurant } from '../shops/openRestaurant'

/** Opens what a server-defined picture leads to. */
export async function advNavigate(link?: LinkItem) {
  if (link) await follow(link).catch(ignoreFailed)
}

/** The same for the banners of malls and coupon lists, which ask a guest to sign in first. */
export const openBanner = (link: LinkItem) => isSignedIn() && advNavigate(link)

async function follow(link: LinkItem) {
  const { linkType, wechatAppid } = link
  // Links also come within JSON texts, whose `null` the clients never see.
  const wechatUrl = link.wechatUrl ?? ''
  const known = byType[Number(linkType)]
  if (known) return known()
  if (wechatUrl.includes('cinemaIndex')) return openCinema()
  if (wechatAppid) return openMiniProgram(wechatAppid, wechatUrl)
  if (wechatUrl.includes('mainId')) return openRecords(link, wechatUrl)
  if (wechatUrl) openPage(wechatUrl)
}

const byType: Record<number, () => unknown> = {
  13: openParking,
  14: openFloorGuide,
  15: openMemberArea,
}

/** The mall that the user is looking at. */
const mall = () => ({ marketId: currentMallId() })

const waitFor = <T>(call: Promise<T>) => withLoading('加载中', call, { mask: true })

async function openMemberArea() {
  const reply = await waitFor(checkMembers({ token: getters.getToken() }))
  if ('checkMembers' in reply && reply.checkMembers) openPage('/packagesD/mamberArea/main', mall())
  else if (reply.state !== 'lost') toast('您暂无进入会员专区权益~继续加油哦~', { duration: 2000 })
}

async function openParking() {
  const { parkingInfoView } = await waitFor(asUser(parkInfo, mall()))
  if (parkingInfoView) openCarPark(mall().marketId)
  else toast('该商场没有对应的停车场', { duration: 2000 })
}

async function openCinema() {
  const { url } = await waitFor(asUser(getYyUrlByMarketId, mall()))
  if (url) openPage(url)
  else toast('没有找到这个页面')
}

async function openMiniProgram(appId: string, path: string) {
  const opened = await miniProgram.open({ appId, path, extraData: { open: 'auth' } })
  if (!opened) toast('这个链接暂时无法打开')
}

interface Subject {
  /** The word in the address that names it. */
  named: string
  /** The type of link that names it too. */
  type?: number
  list: string
  open(id: string): unknown
}

const subjects: Subject[] = [
  { named: 'conversionList', list: '/packagesE/searchCommotdity/main', open: openGoods },
  { named: 'find', list: '/packagesE/searchInfor/main', open: openNotice },
  { named: 'shoppingList', list: '/packagesE/searchMarket/main', open: openMall },
  { named: 'parkList', type: 3, list: '/packagesE/searchPark/main', open: openCarPark },
  { named: 'diningList', list: '/packagesE/searchShop/main', open: openRestaurant },
  { named: 'getCoupon', list: '/packagesE/searchCoupon/main', open: openOffer },
]

/** A single chosen record opens directly; none or several open as a list. A link that names two subjects opens both. */
function openRecords({ linkType, mainExt }: LinkItem, address: string) {
  const [only, ...others] = mainExt?.split(',').slice(1, -1).filter(Boolean) ?? []
  const { mainId } = readAddress(address).query
  for (const { named, type, list, open } of subjects) {
    if (!address.includes(named) && Number(linkType) !== type) continue
    if (only !== undefined && !others.length) open(only)
    else openPage(list, { mainId })
  }
}
