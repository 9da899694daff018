import type { OrderInfo } from '@/backend/records/common/orders'
import type { Fact } from '@/components/Facts.vue'

/** An amount that is absent is 0; `false` leaves its row out. */
export const moneyFact = (name: string, value: Fact['value'] = 0, lead = ''): Fact => ({
  name,
  value,
  money: { sign: '¥', lead },
})

export const pointsFact = (name: string, value = 0, lead = ''): Fact => ({
  name,
  value,
  money: { unit: '积分', lead },
})

/** An empty message keeps its row. */
export const messageOf = ({ remarks = '无' }: OrderInfo): Fact[] => [
  { name: '我的留言', value: remarks || ' ' },
]
