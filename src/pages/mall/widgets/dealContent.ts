/** Flash sales and group buys come as one list, or for most layouts under tabs. */
import type { DealTab, FlashSaleRow, GroupBuyRow } from '@/backend/records/common/deals'
import { getters } from '@/session'
import { askForRows, firstRows } from './content'
import { type FlashSaleSlot, slotQuery, slotsFrom } from './slots'
import type { PlacedItem, Widget } from './widget'

export interface DealWidget<Row> extends Widget<Row> {
  tabs?: DealTab[]
}

export interface FlashSaleWidget extends DealWidget<FlashSaleRow> {
  timeList: ReturnType<typeof slotsFrom>
}

async function underTabs(
  item: PlacedItem,
  more: object,
  source: 'rows' | 'data' = 'rows',
): Promise<DealWidget<never>> {
  const { [source]: tabs } = await askForRows<DealTab>(item, more)
  const moreFlag = tabs.some(({ count = 0 }) => count > (item.count ?? 0))
  return { ...item, array: [], tabs, moreFlag }
}

const hasDeals = ({ array, tabs }: DealWidget<unknown>) => (tabs ?? array).length > 0

export async function readGroupBuys(item: PlacedItem): Promise<DealWidget<GroupBuyRow> | undefined> {
  const isOneList = item.styleType === 'template3'
  const widget = await (isOneList ? firstRows<GroupBuyRow>(item) : underTabs(item, { groupBuyingFlag: '1' }))
  return hasDeals(widget) ? widget : undefined
}

export const readSlot = (item: Omit<PlacedItem, 'array'>, slot: FlashSaleSlot) =>
  firstRows<FlashSaleRow>(item, slotQuery(slot))

const tabbedSales = ['template4', 'template5', 'template6']

/** Guests see no flash sale, and nobody does while the running slot has no goods. */
export async function readFlashSale(item: PlacedItem): Promise<FlashSaleWidget | undefined> {
  if (!getters.getToken()) return undefined
  const timeList = slotsFrom(new Date())
  const [running] = timeList
  const widget = tabbedSales.includes(item.styleType ?? '')
    ? await underTabs(item, { ...slotQuery(running), seckillFlag: '1' }, 'data')
    : await readSlot(item, running)
  return hasDeals(widget) ? { ...widget, timeList } : undefined
}
