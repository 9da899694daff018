/*
 * Brings the records of all three pots into one row shape, so that whoever shows them need not
 * know which endpoint they came from. `recordTabs` lists the tabs of each pot in order; the flags
 * are fixed when the table is built, but nothing is requested until a tab's `load` is called. A
 * reply without a list gives undefined rather than an empty array.
 */
import { getBalanceRecordList } from '@/backend/mall'
import { getGoodsReplenishmentRecordPage, withdrawalPage } from '@/backend/purchasing'
import type { ShopBalances } from '@/backend/records/common/pots'
import { asUser } from '@/session'

interface Tab {
  text: string
  load(): Promise<{ lines: string[]; state?: string; amount?: number | string }[] | undefined>
}

/** Movements of the platform balance, or of the equity funds. */
export async function readMovements(typeFlag: 'in' | 'out', equityFundsFlag?: 1) {
  // One request asks for up to 50 records, and nothing here goes on to the next ones.
  const asked = { typeFlag, fromId: '', pageSize: 50, equityFundsFlag }
  return (await asUser(getBalanceRecordList, asked)).balanceRecordList
}

/**
 * Only incoming movements carry a review status; for outgoing ones `state` stays undefined.
 */
const movements = (typeFlag: 'in' | 'out', equityFundsFlag?: 1) => async () =>
  (await readMovements(typeFlag, equityFundsFlag))?.map(
    ({ typeName, createTime, reviewStatusName, price }) => ({
      lines: [typeName, createTime],
      state: typeFlag === 'in' ? reviewStatusName : undefined,
      amount: price,
    }),
  )

async function withdrawals() {
  const { page } = await asUser(withdrawalPage)
  // The defaults keep the word "undefined" out of the lines when a card field is missing.
  return page?.dataList?.map(({ cardNumber = '', bankName = '', cardHolder = '', statusName, amount }) => ({
    lines: [`银行卡号：${cardNumber}`, `银行名称：${bankName}`, `银行卡持有人：${cardHolder}`],
    state: statusName,
    amount,
  }))
}

const subsidies = (typeFlag: 1 | 2) => async () => {
  const { page } = await asUser(getGoodsReplenishmentRecordPage, { typeFlag, curPage: 1, pageSize: 100 })
  // Only consumption (2) has a line for the order number, with "--" where it is missing or empty.
  return page?.dataList?.map(({ typeName, createTime, orderNum, price }) => ({
    lines: typeFlag === 2 ? [typeName, createTime, orderNum || '--'] : [typeName, createTime],
    amount: price,
  }))
}

export const recordTabs: Record<keyof ShopBalances, Tab[]> = {
  balance: [
    { text: '新增记录', load: movements('in') },
    { text: '消费记录', load: movements('out') },
    { text: '提现记录', load: withdrawals },
  ],
  equityFundsBalance: [
    { text: '新增记录', load: movements('in', 1) },
    { text: '消费记录', load: movements('out', 1) },
  ],
  goodsReplenishmentBalance: [
    { text: '新增记录', load: subsidies(1) },
    { text: '消费记录', load: subsidies(2) },
  ],
}
