/*
 * Maps each widget's `templateId` to a function that fetches its content and returns what draws
 * it. Each entry pairs a component with a reader, and a reader that yields undefined makes the
 * widget vanish from the page. Light components are imported here directly, while heavier ones
 * load their code on first use.
 */
import { h, type VNode } from 'vue'
import { importCode } from '@/platform/importCode'
import { firstRows, givenRows, templateRows } from './content'
import { readFlashSale, readGroupBuys } from './dealContent'
import WgCommodity from './WgCommodity.vue'
import WgCube from './WgCube.vue'
import WgExercise from './WgExercise.vue'
import WgFlashSale from './WgFlashSale.vue'
import WgGroupShop from './WgGroupShop.vue'
import WgImgSlide from './WgImgSlide.vue'
import WgLocation from './WgLocation.vue'
import WgLottery from './WgLottery.vue'
import WgMall from './WgMall.vue'
import Wgmember from './Wgmember.vue'
import WgPark from './WgPark.vue'
import WgSearch from './WgSearch.vue'
import WgShop from './WgShop.vue'
import type { PlacedItem, Widget } from './widget'

type Read<Content> = (item: PlacedItem) => Promise<Content | undefined>

/** Fetches a widget's content, and its code where that is not here. Returns what draws it, or nothing where it has no content. */
type Kind = Read<() => VNode>

type Drawn<Content> = new () => { $props: { item: Content } }
type View<Content> = (item: PlacedItem) => Drawn<Content> | Promise<Drawn<Content>>

/** For those that need icons or markup: they would make every page of widgets heavy. */
const heavy =
  <View>(fetch: () => Promise<{ default: View }>) =>
  async (item: PlacedItem) =>
    (await importCode(fetch, item)).default
/**
 * Each `import()` is written out with a fixed path so that the bundler can split the component
 * into a piece of its own.
 */
const WgCategory = heavy(() => import('./WgCategory.vue'))
const WgInfor = heavy(() => import('./WgInfor.vue'))
const WgRichText = heavy(() => import('./WgRichText.vue'))
const WgVoucher = heavy(() => import('./WgVoucher.vue'))

/**
 * Code and content are fetched side by side to save a wait, so the code of a heavy widget is
 * loaded even if there turns out to be nothing to draw. `NoInfer` lets the component alone fix the
 * content type, and a reader that does not fit it is a type error.
 */
function kind<Content>(view: View<Content>, read: Read<NoInfer<Content>>): Kind {
  return async item => {
    const [code, content] = await Promise.all([view(item), read(item)])
    return content ? () => h(code, { item: content }) : undefined
  }
}

/** A kind that shows nothing while it has no rows. */
function withRows<Row>(view: View<Widget<Row>>, read: Read<Widget<NoInfer<Row>>>) {
  return kind(view, async item => {
    const widget = await read(item)
    // An empty list becomes undefined, which `kind` takes as nothing to draw.
    return widget?.array.length ? widget : undefined
  })
}

const mallList = kind(() => WgMall, givenRows)
const mallBar = kind(() => WgLocation, givenRows)

/** By `templateId`. */
export const kinds: Record<string, Kind> = {
  // Chosen anew for each item: a `list` with rows is drawn as a list, while a `list` without rows
  // falls back to the bar.
  mall: item => (item.childType === 'list' && item.array?.length ? mallList : mallBar)(item),
  park: withRows(() => WgPark, givenRows),
  search: kind(() => WgSearch, givenRows),
  imgSlide: withRows(() => WgImgSlide, templateRows),
  cube: withRows(() => WgCube, templateRows),
  richText: kind(WgRichText, templateRows),
  category: kind(WgCategory, templateRows),
  commodity: withRows(() => WgCommodity, firstRows),
  members: kind(() => Wgmember, firstRows),
  shop: withRows(() => WgShop, firstRows),
  voucher: withRows(WgVoucher, firstRows),
  infor: withRows(WgInfor, firstRows),
  exercise: withRows(() => WgExercise, firstRows),
  lottery: withRows(() => WgLottery, firstRows),
  seckill: kind(() => WgFlashSale, readFlashSale),
  groupBuying: kind(() => WgGroupShop, readGroupBuys),
}
