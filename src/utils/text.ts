export const formatNumber = (value: number | string, width: number) => String(value).padStart(width, '0')

/** Records keep several labels in one text. */
export const labelsIn = (joined?: string) => joined?.split('|').filter(Boolean) ?? []

/** Cuts a text to `limit` bytes, where a character beyond Latin counts two. Returns nothing when it fits. */
export function checkField(text: string, limit: number) {
  let size = 0
  let start = ''
  for (const character of text) {
    size += character > '\xff' ? 2 : 1
    if (size > limit) return start
    start += character
  }
}

/** Every `name=value` in a scanned text, whether it is an address or not. */
export const queryURLParams = (text: string): Record<string, string> =>
  Object.fromEntries([...text.matchAll(/(\w+)=(\w+)/g)].map(([, name, value]) => [name, value]))
