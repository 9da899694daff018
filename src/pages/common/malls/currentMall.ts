import type { MallInfo } from '@/backend/records/common/malls'
import { handOver, openPage, toast } from '@/host'
import { store, stored } from '@/platform/storage'
import { commit } from '@/session'
import { fallbackMallId } from '@/settings'

/** The id of the mall that the user is looking at. A new phone knows none, and has the fallback. */
export const currentMallId = () => stored<string | number>('hotmId') || fallbackMallId

/** Makes a mall the current one: its record, its city and its id together. For the app's own locating. */
export function enterMall(mall: MallInfo) {
  commit('setLocation', {
    marketId: String(mall.id),
    mallName: mall.name ?? '',
    mallAddress: mall.addr ?? '',
    mallLink: mall.marketLink ?? '',
    city: mall.city ?? '',
    lat: mall.lat ?? 0,
    lon: mall.lon ?? 0,
  })
  commit('setCityName', mall.city ?? '')
  store('hotmId', mall.id)
}

/** The same for a mall that the user has chosen. */
export function chooseMall(mall: MallInfo) {
  enterMall(mall)
  commit('setMarketId', mall.id)
}

/** Tells a mall's page that it was opened by a choice: one link may serve all malls. */
export const chosenMall = handOver<number>('chosenMall')

/** Says what a choice has done, where no page opens by it. */
export const confirmChoice = ({ name = '该门店' }: MallInfo) => toast(`已切换到${name}`)

/** Chooses a mall, and opens its own home page where it has one. */
export function visitMall(mall: MallInfo) {
  chooseMall(mall)
  if (mall.marketLink) openPage(mall.marketLink, undefined, chosenMall.give(mall.id))
  else confirmChoice(mall)
}
