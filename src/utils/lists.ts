/** Keeps the first row of each value under `key`. */
export function uniqueByKey<Row extends object>(list: Row[], key = 'id') {
  const seen = new Set<unknown>()
  return list.filter(row => {
    const value: unknown = Reflect.get(row, key)
    return !seen.has(value) && seen.add(value)
  })
}

/** Sorts the list itself, by the number that each row holds under `key`. */
export const getSort = <Row>(list: Row[], key: keyof Row) =>
  list.sort((a, b) => Number(a[key]) - Number(b[key]))
