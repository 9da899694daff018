import tables, { type Shape } from 'virtual:reply-shapes'
import { isRecord } from './transport'

/** Leading zeros and more digits than a number holds mark a code, which must stay as it is. */
const decimal = /^-?(0|[1-9]\d{0,14})(\.\d+)?$/

function asNumber(text: string) {
  if (text === '') return undefined
  return decimal.test(text) ? Number(text) : text
}

function convert(value: unknown, shape?: Shape): unknown {
  if (shape === undefined) return value
  if (Array.isArray(value)) return value.map(row => convert(row, shape))
  if (shape === 'number') return typeof value === 'string' ? asNumber(value) : value
  if (shape === 'text') return typeof value === 'number' ? String(value) : value
  if (!isRecord(value)) return value
  const fields = tables.shapes[shape] ?? {}
  const converted = Object.entries(value).map(([name, field]) => [
    name,
    convert(field, fields[name] ?? fields['*']),
  ])
  return Object.fromEntries(converted)
}

/**
 * The server sends numbers as text, and text as numbers. Returns a path's answer with each field as `records/` types
 * it. A field that is typed as either, or not at all, stays as it came.
 */
export const settle = <Answer>(path: string, answer: Answer) => convert(answer, tables.paths[path]) as Answer

/** The same for an answer in its envelope. */
export const settleReply = <Reply extends { data?: unknown }>(path: string, reply: Reply): Reply =>
  reply.data === undefined ? reply : { ...reply, data: settle(path, reply.data) }
