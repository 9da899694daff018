/** Each of the two malls has a cinema, under the mall's own id. */
import { number, refuse } from '../../../core'

interface Cinema {
  id: number
  marketId: number
  name: string
  district: string
  street: string
  labels: string
  /** What the top-up page says about this cinema's balance, as markup. */
  chargeNotes: string
}

const chargeNotes = (name: string) =>
  `<p>1. 余额仅限在${name}购票使用，长期有效。</p><p>2. 赠送金额不可提现，退票时原路退回余额。</p>`

const rows: [id: number, name: string, district: string, street: string, labels: string][] = [
  [1, '棠溪星辉影城', '拱墅区', '棠溪路 88 号 5 层', '巨幕厅 · 情侣座 · 可退票 · 免费停车'],
  [2, '云麓光影剧场', '西湖区', '云麓街 126 号 6 层', '激光厅 · 儿童优惠 · 可退票'],
]

export const cinemas = rows.map(
  ([id, name, district, street, labels]): Cinema => ({
    id,
    marketId: id,
    name,
    district,
    street,
    labels,
    chargeNotes: chargeNotes(name),
  }),
)

export const cinemaOf = (id: unknown) => cinemas.find(one => one.id === number(id)) ?? refuse('影院不存在')
