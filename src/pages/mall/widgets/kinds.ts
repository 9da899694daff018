import { type Component, h, type VNode } from 'vue'
import { firstRows, givenRows, templateRows } from './content'
import { readFlashSale, readGroupBuys } from './dealContent'
import type { PlacedItem, Widget } from './widget'

type Read<Content> = (item: PlacedItem) => Promise<Content | undefined>

/** Fetches a widget's content and its code side by side. Returns what draws it, or nothing where it has no content. */
type Kind = Read<() => VNode>

type View<Content> = () => Promise<{ default: new () => { $props: { item: Content } } }>

function kind<Content>(view: View<Content>, read: Read<NoInfer<Content>>): Kind {
  return async item => {
    const [code, content] = await Promise.all([view(), read(item)])
    const widget: Component = code.default
    return content ? () => h(widget, { item: content }) : undefined
  }
}

/** A kind that shows nothing while it has no rows. */
function withRows<Row>(view: View<Widget<Row>>, read: Read<Widget<NoInfer<Row>>>) {
  return kind(view, async item => {
    const widget = await read(item)
    return widget?.array.length ? widget : undefined
  })
}

const mallList = kind(() => import('./WgMall.vue'), givenRows)
const mallBar = kind(() => import('./WgLocation.vue'), givenRows)

/** By `templateId`. */
export const kinds: Record<string, Kind> = {
  mall: item => (item.childType === 'list' && item.array?.length ? mallList : mallBar)(item),
  park: withRows(() => import('./WgPark.vue'), givenRows),
  search: kind(() => import('./WgSearch.vue'), givenRows),
  imgSlide: withRows(() => import('./WgImgSlide.vue'), templateRows),
  cube: withRows(() => import('./WgCube.vue'), templateRows),
  richText: kind(() => import('./WgRichText.vue'), templateRows),
  category: kind(() => import('./WgCategory.vue'), templateRows),
  commodity: withRows(() => import('./WgCommodity.vue'), firstRows),
  members: kind(() => import('./Wgmember.vue'), firstRows),
  shop: withRows(() => import('./WgShop.vue'), firstRows),
  voucher: withRows(() => import('./WgVoucher.vue'), firstRows),
  infor: withRows(() => import('./WgInfor.vue'), firstRows),
  exercise: withRows(() => import('./WgExercise.vue'), firstRows),
  lottery: withRows(() => import('./WgLottery.vue'), firstRows),
  seckill: kind(() => import('./WgFlashSale.vue'), readFlashSale),
  groupBuying: kind(() => import('./WgGroupShop.vue'), readGroupBuys),
}
