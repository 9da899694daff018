/** Reads JSON text from a query or from within a reply. Returns nothing where it is malformed; `null` is absent. */
export function parseJson<Value>(text = ''): Value | undefined {
  try {
    return JSON.parse(text, (_, value) => value ?? undefined)
  } catch {
    return undefined
  }
}
