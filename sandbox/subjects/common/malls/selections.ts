import { number } from '../../../core'

/** The records that the operator has grouped behind a link, by its `mainId`. */
export const selections = {
  goods: { 901: [531, 532, 533, 534, 535, 536, 537, 538, 501, 511, 512, 513] },
  news: { 902: [31, 32, 33, 34, 35] },
  malls: { 903: [54, 62, 55, 1, 81] },
  carParks: { 904: [54, 62, 56, 1] },
  shops: { 905: [201, 301, 302] },
  offers: { 906: [31, 33, 11, 14, 41, 42, 43] },
} satisfies Record<string, Record<number, number[]>>

/** Returns the rows that `mainId` names; without one, or with an unknown one, those of `otherwise`. */
export function selected<Row extends { id: number }>(
  kind: keyof typeof selections,
  mainId: unknown,
  rows: Row[],
  otherwise = rows,
) {
  const groups: Record<number, number[]> = selections[kind]
  const ids = groups[number(mainId)]
  return ids ? rows.filter(({ id }) => ids.includes(id)) : otherwise
}
