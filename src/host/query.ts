export type Query = Record<string, string>
export type Values = Record<string, unknown>

/** Names and values as a query text. Null and undefined are left out; lists and records travel as JSON. */
export function queryText(values: Values) {
  return Object.entries(values)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([name, value]) => {
      const text = typeof value === 'object' ? JSON.stringify(value) : String(value)
      return `${encodeURIComponent(name)}=${encodeURIComponent(text)}`
    })
    .join('&')
}

/** Reads an address as it stands: from our own pages, a server, a shared link or a printed code. */
export function readAddress(address: string): { path: string; query: Query } {
  const cut = address.indexOf('?')
  const path = cut < 0 ? address : address.slice(0, cut)
  const query: Query = {}
  for (const pair of cut < 0 ? [] : address.slice(cut + 1).split('&')) {
    const equals = pair.indexOf('=')
    if (pair)
      query[decoded(equals < 0 ? pair : pair.slice(0, equals))] =
        equals < 0 ? '' : decoded(pair.slice(equals + 1))
  }
  return { path: path.startsWith('/') ? path : `/${path}`, query }
}

function decoded(text: string) {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}
