/** What the app uses and web views lack before Chrome 110 and iOS 16. */
const fill = (home: object, parts: Record<string, unknown>) => {
  // What the web view has itself is kept. Parts defined this way aren't enumerable, so `for...in`
  // over an array doesn't meet them.
  for (const [name, value] of Object.entries(parts))
    if (!(name in home)) Object.defineProperty(home, name, { value, writable: true, configurable: true })
}

type Test = (row: unknown, index: number, rows: unknown[]) => unknown

function at(this: ArrayLike<unknown>, index: number) {
  // For three rows, -1 reads index 2; an index out of range gives `undefined`.
  return this[index < 0 ? this.length + index : index]
}

fill(Object, { hasOwn: (thing: object, name: string) => !!Object.getOwnPropertyDescriptor(thing, name) })
fill(String.prototype, { at })
fill(Array.prototype, {
  at,
  findLast(this: unknown[], test: Test) {
    for (let index = this.length - 1; index >= 0; index--)
      if (test(this[index], index, this)) return this[index]
  },
  toReversed(this: unknown[]) {
    // `reverse` and `sort` work in place, so a copy is turned.
    return [...this].reverse()
  },
  toSorted(this: unknown[], compare?: (a: unknown, b: unknown) => number) {
    return [...this].sort(compare)
  },
  toSpliced(this: unknown[], ...change: [number, number, ...unknown[]]) {
    const rows = [...this]
    // `splice` returns what it removed, so the copy is returned instead.
    rows.splice(...change)
    return rows
  },
})
