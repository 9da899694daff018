import { chooseFrom } from '@/host'

/** Lets the user choose one of these rows by its text. Returns it, or nothing. */
export async function chooseOne<Row>(rows: readonly Row[], textOf: (row: Row) => string = String) {
  const index = await chooseFrom(rows.map(row => textOf(row)))
  return index === undefined ? undefined : rows[index]
}
