import { getBalanceRecordList } from '@/backend/mall'
import { getGoodsReplenishmentRecordPage, withdrawalPage } from '@/backend/purchasing'
import type { ShopBalances } from '@/backend/records/pots'
import { getters } from '@/session'

export interface PotRecord {
  lines: string[]
  state?: string
  money: string
}

interface Tab {
  name: string
  /** The records as they show; nothing when the server refused. */
  load(): Promise<PotRecord[] | undefined>
}

const yuan = (amount: number | string) => `${Number(amount).toFixed(2)}元`

/** Movements of the platform balance (with a sign before the money) or of the equity funds. */
const movements = (typeFlag: 'in' | 'out', pot: { equityFundsFlag?: 1; sign: string }) => async () => {
  const { data } = await getBalanceRecordList({
    token: getters.getToken(),
    typeFlag,
    fromId: '',
    pageSize: 50,
    equityFundsFlag: pot.equityFundsFlag,
  })
  return (
    data &&
    (data.balanceRecordList ?? []).map(({ typeName, createTime, reviewStatusName, price }) => ({
      lines: [typeName, createTime],
      state: typeFlag === 'in' ? reviewStatusName : undefined,
      money: pot.sign + yuan(price),
    }))
  )
}

async function withdrawals() {
  const { data } = await withdrawalPage()
  return (data.page.dataList ?? []).map(({ cardNumber, bankName, cardHolder, statusName, amount }) => ({
    lines: [`银行卡号：${cardNumber}`, `银行名称：${bankName}`, `银行卡持有人：${cardHolder}`],
    state: statusName,
    money: `¥${yuan(amount)}`,
  }))
}

const subsidies = (typeFlag: 1 | 2) => async () => {
  const { data } = await getGoodsReplenishmentRecordPage({ typeFlag, curPage: 1, pageSize: 100 })
  return (data.page.dataList ?? []).map(({ typeName, createTime, orderNum, price }) => ({
    lines: typeFlag === 2 ? [typeName, createTime, orderNum || '--'] : [typeName, createTime],
    money: yuan(price),
  }))
}

const balance = { sign: '¥' }
const equityFunds = { equityFundsFlag: 1, sign: '' } as const

export const recordTabs: Record<keyof ShopBalances, Tab[]> = {
  balance: [
    { name: '新增记录', load: movements('in', balance) },
    { name: '消费记录', load: movements('out', balance) },
    { name: '提现记录', load: withdrawals },
  ],
  equityFundsBalance: [
    { name: '新增记录', load: movements('in', equityFunds) },
    { name: '消费记录', load: movements('out', equityFunds) },
  ],
  goodsReplenishmentBalance: [
    { name: '新增记录', load: subsidies(1) },
    { name: '消费记录', load: subsidies(2) },
  ],
}
