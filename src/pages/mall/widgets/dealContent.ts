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

/**
 * Asks for the tabs alone and leaves `array` empty. With `source` as `data` the tabs are taken
 * from that field even where the reply also has a `dataList`.
 */
async function underTabs(
  item: Omit<PlacedItem, 'array'>,
  more: object,
  source: 'rows' | 'data' = 'rows',
): Promise<DealWidget<never>> {
  const { [source]: tabs } = await askForRows<DealTab>(item, more)
  // One tab with more goods than the widget shows is enough: with a count of 4, tabs of 3 and 6
  // give true. A missing count is taken as 0.
  const moreFlag = tabs.some(({ count = 0 }) => count > (item.count ?? 0))
  return { ...item, array: [], tabs, moreFlag }
}

/**
 * Where there are tabs they alone decide, since `array` is empty then and would hide the widget.
 */
const hasDeals = ({ array, tabs }: DealWidget<unknown>) => (tabs ?? array).length > 0

export async function readGroupBuys(item: PlacedItem): Promise<DealWidget<GroupBuyRow> | undefined> {
  const isOneList = item.styleType === 'template3'
  const widget = await (isOneList ? firstRows<GroupBuyRow>(item) : underTabs(item, { groupBuyingFlag: '1' }))
  return hasDeals(widget) ? widget : undefined
}

const tabbedSales = ['template4', 'template5', 'template6']

/**
 * The layout decides the shape of the result: `template4` to `template6` get tabs, the others
 * plain rows, both for the given slot.
 */
export const readSlot = (
  item: Omit<PlacedItem, 'array'>,
  slot: FlashSaleSlot,
): Promise<DealWidget<FlashSaleRow>> =>
  tabbedSales.includes(item.styleType ?? '')
    ? underTabs(item, { ...slotQuery(slot), seckillFlag: '1' }, 'data')
    : firstRows(item, slotQuery(slot))

/** Guests see no flash sale, and nobody does while the running slot has no goods. */
export async function readFlashSale(item: PlacedItem): Promise<FlashSaleWidget | undefined> {
  // Returning early also spares guests the request.
  if (!getters.getToken()) return undefined
  const timeList = slotsFrom(new Date())
  const widget = await readSlot(item, timeList[0])
  return hasDeals(widget) ? { ...widget, timeList } : undefined
}
