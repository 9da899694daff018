import { number, refuse } from '../../../core'

/** A kind of card. Any one of `point`, `deal`, `consumer` and `price` reaches it; amounts are yuan. */
export interface Level {
  id: number
  name: string
  /** What a member pays of a bill: 9.5 takes off 5 %. */
  rate: number
  perks: string[]
  point?: number
  deal?: number
  consumer?: number
  price?: number
  /** The goods that come with it when it is bought. */
  giftIds?: number[]
}

/** A higher id is a better card. */
export const levels: Level[] = [
  { id: 1, name: '银卡会员', rate: 9.5, perks: [], consumer: 50_000, price: 39, giftIds: [513, 512] },
  {
    id: 2,
    name: '金卡会员',
    rate: 9,
    perks: ['购卡即赠白瓷品茗杯与桂花定胜糕'],
    point: 20_000,
    deal: 300,
    consumer: 80_000,
    price: 99,
    giftIds: [503, 513],
  },
  {
    id: 3,
    name: '铂金会员',
    rate: 8.8,
    perks: ['购卡即赠枇杷花蜜与白瓷品茗杯'],
    price: 299,
    giftIds: [512, 503],
  },
  { id: 4, name: '黑金会员', rate: 8.5, perks: ['新酒品鉴会优先留座'], consumer: 200_000 },
]

export const levelOf = (id: unknown) =>
  levels.find(level => level.id === number(id)) ?? refuse('权益卡不存在')

export const notesOf = ({ rate, perks }: Level) =>
  `<ul>${[`餐饮买单享${rate}折`, '可进入会员专区选购', ...perks].map(perk => `<li>${perk}</li>`).join('')}</ul>`
