import { checkMembers, getYyUrlByMarketId } from '@/backend/mall'
import { parkInfo } from '@/backend/parking'
import type { LinkItem } from '@/backend/records/common/links'
import { ignoreFailed } from '@/backend/reply'
import { openPage, readAddress, toast, withLoading } from '@/host'
import { miniProgram } from '@/platform/miniProgram'
import { stored } from '@/platform/storage'
import { asUser, getters } from '@/session'

/** Opens what a server-defined picture leads to. */
export async function advNavigate(link?: LinkItem) {
  if (link) await follow(link).catch(ignoreFailed)
}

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
  14: () => openPage('/packagesB/floorGuidelines/main'),
  15: openMemberArea,
}

/** The mall that the user is looking at. */
const mall = () => ({ marketId: stored('hotmId') })

const waitFor = <T>(call: Promise<T>) => withLoading('加载中', call, { mask: true })

async function openMemberArea() {
  const reply = await waitFor(checkMembers({ token: getters.getToken() }))
  if ('checkMembers' in reply && reply.checkMembers) openPage('/packagesD/mamberArea/main', mall())
  else if (reply.state !== 'lost') toast('您暂无进入会员专区权益~继续加油哦~', { duration: 2000 })
}

async function openParking() {
  const { parkingInfoView } = await waitFor(asUser(parkInfo, mall()))
  if (parkingInfoView) openPage('/packagesA/parkPay/main', { hotmId: mall().marketId })
  else toast('该商场没有对应的停车场', { duration: 2000 })
}

async function openCinema() {
  const { url } = await waitFor(asUser(getYyUrlByMarketId, mall()))
  if (url) openPage(url)
  else toast('没有找到这个页面')
}

async function openMiniProgram(appId: string, path: string) {
  const opened = await miniProgram.open({ appId, path, extraData: { open: 'auth' } })
  if (!opened) toast('请在小程序中打开')
}

interface Subject {
  /** Told by a word in the address, or by the type of the link. */
  named: string | number
  list: string
  detail: string
  id?: string
}

const subjects: Subject[] = [
  {
    named: 'conversionList',
    list: '/packagesE/searchCommotdity/main',
    detail: '/packagesC/conversionDetail/main',
  },
  { named: 'find', list: '/packagesE/searchInfor/main', detail: '/pages/InformationDemo/main' },
  { named: 'shoppingList', list: '/packagesE/searchMarket/main', detail: '/packagesB/liveList/main' },
  { named: 3, list: '/packagesE/searchPark/main', detail: '/packagesA/parkPay/main', id: 'hotmId' },
  { named: 'diningList', list: '/packagesE/searchShop/main', detail: '/packagesB/diningroom-take/main' },
  { named: 'getCoupon', list: '/packagesE/searchCoupon/main', detail: '/packagesB/discountDetail/main' },
]

/** One chosen record opens by itself, none or several as a list. A link that names two subjects opens both. */
function openRecords({ linkType, mainExt }: LinkItem, address: string) {
  const ids = mainExt?.split(',').slice(1, -1) ?? []
  const { mainId } = readAddress(address).query
  for (const { named, list, detail, id = 'id' } of subjects) {
    if (typeof named === 'number' ? Number(linkType) !== named : !address.includes(named)) continue
    if (ids.length === 1) openPage(detail, { [id]: ids[0] })
    else openPage(list, { mainId })
  }
}
