/** The halls, drawn row by row from the screen backwards. */
import { number, refuse } from '../../../core'

/** "." aisle, "o" seat, "B" best zone, "L" love seat (two make a pair), "r" reserved, "x" under repair. */
export type SeatPlan = string[]

export interface Hall {
  id: number
  cinemaId: number
  name: string
  tips: string
  /** Of an ordinary seat by day, in yuan. */
  price: number
  plan: SeatPlan
}

const laser: SeatPlan = [
  'rr..oooooooo',
  'oo..oooooooo',
  'oo..oooooooo',
  'oo..ooBBBBoo',
  'oo..ooBBBBoo',
  'oo..ooBBBBoo',
  'xo..oooooooo',
  'LL..LLLLLLLL',
]

const giant: SeatPlan = [
  '.ro..oooooooooo..or.',
  ...Array(3).fill('ooo..oooooooooo..ooo'),
  ...Array(4).fill('ooo..ooBBBBBBoo..ooo'),
  'ooo..oooooooooo..oox',
  'ooo..oooooooooo..ooo',
  '.LL..LLLLLLLLLL..LL.',
]

const lounge: SeatPlan = ['oooooo', 'oooooo', 'ooBBoo', 'ooBBoo', 'LLLLLL']

const rows: [id: number, cinemaId: number, name: string, tips: string, price: number, plan: SeatPlan][] = [
  [11, 1, '1号激光厅', '1.3米以下儿童免票，需家长陪同，不占座', 39.9, laser],
  [12, 1, '2号巨幕厅', '3D眼镜免费借用，散场后请交还工作人员', 55, giant],
  [13, 1, '3号贵宾厅', '', 68, lounge],
  [21, 2, '云麓1厅', '请提前10分钟取票入场', 35, laser],
  [22, 2, '云麓2厅', '全景声影厅，音量较大，请照看好儿童', 45.5, giant],
]

export const halls = rows.map(
  ([id, cinemaId, name, tips, price, plan]): Hall => ({ id, cinemaId, name, tips, price, plan }),
)

export const hallOf = (id: unknown) => halls.find(hall => hall.id === number(id)) ?? refuse('影厅不存在')

/** A plain hall of so many seats, half again as wide as it is deep. */
export function plainPlan(seats: number): SeatPlan {
  const width = Math.ceil(Math.sqrt(seats * 1.5))
  return Array.from({ length: Math.ceil(seats / width) }, (_, row) =>
    'o'.repeat(Math.min(width, seats - row * width)),
  )
}
