import { getcateringOrderList } from '@/backend/cateringOrders'
import { countUserBalance, myPoint } from '@/backend/mall'
import { orderTypes } from '@/backend/records/common/orderCodes'
import { asUser } from '@/session'
import type { App } from './openApp'

export const phone = '13800000021'

export const total = (app: App) => /合计：¥([\d.]+)/.exec(app.text())?.[1]

export const wallet = async () => [
  (await asUser(countUserBalance, {})).balance,
  (await asUser(myPoint)).point,
]

/** The meals that were ordered during the test, the newest first. */
export async function newMeals() {
  const { orderList = [] } = await asUser(getcateringOrderList, { orderType: orderTypes.meals })
  return orderList.filter(({ id }) => id > 100_000)
}

/** Pays on the sheet, and waits for the booking. */
export async function payOnSheet(app: App) {
  await app.tapAll('去支付', '确认支付')
  await app.pass(3000)
}
