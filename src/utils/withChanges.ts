/** A field shows what is absent as an empty text, and a number as its digits. */
const asShown = (value: unknown) => String(value ?? '')

/**
 * The record as it is stored `now`, with the fields that `mine` has changed since `before`. So a form that was open for
 * a while undoes nothing that others have changed meanwhile.
 */
export function withChanges<Row extends object>(now: Row, mine: Row = now, before: Row = now): Row {
  const isChanged = ([name, value]: [string, unknown]) =>
    asShown(value) !== asShown(Reflect.get(before, name))
  return { ...now, ...Object.fromEntries(Object.entries(mine).filter(isChanged)) }
}
