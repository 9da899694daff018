/*
 * Checks the rules for choosing seats on small halls that are written as text. `hallOf` turns each
 * letter into a seat and passes the list through `markSeats`, so the other rules work on seats
 * marked as in the app. Expected results name seats by `orgIndex`, which runs on from row to row.
 */
import { expect, test } from 'vitest'
import type { CinemaSeat } from '@/backend/records/cinema/cinema'
import { afterTap, layoutOf, leavesGap, markSeats, type Seat, seatBeside, totalOf } from './seatRules'

/**
 * Each entry overrides the defaults of a free seat. `closed` is a status that `takenLooks` lacks,
 * so such a place looks like `none`.
 */
const letters: Record<string, Partial<CinemaSeat>> = {
  '.': { type: 'road' },
  r: { type: 'baoliu' },
  x: { seatStatus: 'repair' },
  '#': { seatStatus: 'selled' },
  l: { seatStatus: 'locked' },
  '?': { seatStatus: 'closed' },
  B: { bestSeat: '1' },
  L: { type: 'shuangren', pairValue: 'a' },
  S: { type: 'shuangren', pairValue: 'a', seatStatus: 'booked' },
}

/** Rows are parted by "/"; any letter that the table lacks is a free seat. */
const hallOf = (plan: string) =>
  markSeats(
    plan.split('/').flatMap((row, x) =>
      [...row].map((letter, y) => ({
        cineSeatId: `${x}-${y}`,
        x: x + 1,
        y: y + 1,
        rowValue: x + 1,
        columnValue: y + 1,
        seatStatus: 'ok',
        price: [35.1, 35.2][y % 2] ?? 0,
        ...letters[letter],
      })),
    ),
  )

// A love seat needs a free other half: in "LS" the first half is barred because the second is
// booked, and in "Lo" because there is no second half.
test.each([
  ['oB.rx#l?', 'free best none barred barred sold sold none', [0, 1]],
  ['LL', 'love love', [0, 1]],
  ['LS', 'barred sold', []],
  ['SL', 'sold barred', []],
  ['Lo', 'barred free', [1]],
])('the seats %s look %s', (plan, looks, choosable) => {
  const hall = hallOf(plan)
  expect(hall.map(({ look }) => look).join(' ')).toBe(looks)
  expect(hall.filter(({ canClick }) => canClick).map(({ orgIndex }) => orgIndex)).toEqual(choosable)
})

// In the last case five seats are chosen when half 6 is tapped. Both halves would make seven, so
// the tap is refused and the choice stays; seat 5 then still fits as the sixth.
test.each([
  ['a second tap frees', 'ooo', [2, 0, 2], [0]],
  ['what cannot be chosen changes nothing', 'o#rx.', [0, 1, 2, 3, 4], [0]],
  ['a love seat enters with the tapped half first', 'oLL', [2, 0], [2, 1, 0]],
  ['either half frees both', 'oLL', [0, 1, 2], [0]],
  ['a seventh seat is refused', 'ooooooo', [0, 1, 2, 3, 4, 5, 6], [0, 1, 2, 3, 4, 5]],
  ['a love seat needs two of the six', 'ooooooLL', [0, 1, 2, 3, 4, 6, 5], [0, 1, 2, 3, 4, 5]],
])('%s', (_, plan, taps, expected) => {
  const hall = hallOf(plan)
  let chosen: Seat[] = []
  for (const seat of taps.flatMap(index => hall[index] ?? [])) chosen = afterTap(hall, chosen, seat) ?? chosen
  expect(chosen.map(({ orgIndex }) => orgIndex)).toEqual(expected)
})

// From seat 0 the first step skips the aisle to 2, and the next finds nothing and stays. The last
// step goes up from 6 past the sold seat 3 to 0.
test('arrow keys go from seat to seat, past what cannot be chosen', () => {
  const hall = hallOf('o.o/#oo/ooo')
  const keys = ['Right', 'Right', 'Down', 'Left', 'Left', 'Down', 'Left', 'Up']
  let [seat] = hall
  const road = keys.map(key => {
    seat = seat && (seatBeside(hall, seat, `Arrow${key}`) ?? seat)
    return seat?.orgIndex
  })
  expect(road).toEqual([2, 2, 5, 4, 4, 7, 6, 0])
})

// "C" is chosen.
test.each([
  ['oCo#', true],
  ['oCC#', false],
  ['#oC', true],
  ['loC', true],
  ['CoC', true],
  ['CooC', false],
  ['oCo', false],
  ['C.#', true],
  ['Cx#', true],
  ['Cor', false],
  ['Co/#', false],
  ['C/oC', false],
])('%s leaves a gap: %s', (plan, expected) => {
  const hall = hallOf(plan)
  // Without the slash a letter's position equals its `orgIndex`. `replace` drops just the first
  // slash, which is enough for plans of at most two rows.
  const chosen = hall.filter(({ orgIndex }) => plan.replace('/', '')[orgIndex] === 'C')
  expect(leavesGap(hall, chosen)).toBe(expected)
})

// The two seats cost 35.1 and 35.2, and `toBe` allows no rounding error in the sum.
test('prices add up exactly', () => {
  expect(totalOf(hallOf('oo'))).toBe(70.3)
})

// A map 375 px wide has a unit of 0.5, so a cell is at most 35 px. Twenty columns shrink it by 630
// / 1600 to 13.78, twenty rows by 894 / 1600 to 19.56, and a hall of four by four keeps the full
// size.
test.each([
  [20, 8, 13.78],
  [4, 20, 19.56],
  [4, 4, 35],
])('a hall of %i columns and %i rows has cells of %f px', (columns, rows, cell) => {
  const hall = hallOf(Array(rows).fill('o'.repeat(columns)).join('/'))
  expect(layoutOf(hall, { width: 375, height: 547 }).cell).toBeCloseTo(cell)
})
