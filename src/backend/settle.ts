import bundled, { type Shape, type Tables } from 'virtual:reply-shapes'
import { isOtherSuccess, isSuccess, NoAnswer } from './reply'
import { isRecord, send } from './transport'

/** Leading zeros and more digits than a number holds mark a code, which must stay as it is. */
const decimal = /^-?(0|[1-9]\d{0,14})(\.\d+)?$/

function asNumber(text: string) {
  if (text === '') return undefined
  return decimal.test(text) ? Number(text) : text
}

/** A yes or no also comes as 1 or 0, and either of them as text. */
const isYes = (value: unknown) => !['', '0', 'false'].includes(String(value))

function convert(value: unknown, shape: Shape | undefined, tables: Tables): unknown {
  if (shape === undefined) return value
  if (Array.isArray(value)) return value.map(row => convert(row, shape, tables))
  if (shape === 'number') return typeof value === 'string' ? asNumber(value) : value
  if (shape === 'text') return typeof value === 'number' ? String(value) : value
  if (shape === 'flag') return isYes(value)
  if (isRecord(value)) {
    const fields = tables.shapes[shape] ?? {}
    const converted = Object.entries(value).map(([name, field]) => [
      name,
      convert(field, fields[name] ?? fields['*'], tables),
    ])
    return Object.fromEntries(converted)
  }
  // A word in place of a record makes the reply unreadable; an empty one says that there is none.
  if (value) throw new NoAnswer()
  return undefined
}

let download: Promise<Tables | undefined> | undefined

const isTables = (body: unknown): body is Tables => isRecord(body) && 'shapes' in body

/** Where the file does not come after three tries, this reply stays as it is, and the next call asks again. */
async function downloadTables() {
  for (let tries = 3; tries; tries--) {
    const reply = await send({ url: 'shapes.json', method: 'get', timeout: 6000 }).catch(() => undefined)
    if (isTables(reply?.body)) return reply.body
  }
  download = undefined
}

/** Called at the start too, so that the tables travel while the first page is set up, and no reply waits for them. */
export async function loadTables() {
  if (!bundled) download ??= downloadTables()
  return bundled ?? download
}

async function converterFor(path: string) {
  const tables = await loadTables()
  return <Answer>(answer: Answer) =>
    tables ? (convert(answer, tables.paths[path], tables) as Answer) : answer
}

/**
 * The server sends numbers as text, and text as numbers. Resolves with a call's answer, each field as `records/` types
 * it for this path. A field that is typed as either, or not at all, stays as it came.
 */
export async function settle<Answer>(path: string, call: Promise<Answer>) {
  const [answer, converted] = await Promise.all([call, converterFor(path)])
  return converted(answer)
}

/** The same for an answer in its envelope. */
export async function settleReply<Reply extends { data?: unknown }>(
  path: string,
  call: Promise<Reply>,
): Promise<Reply> {
  const [reply, converted] = await Promise.all([call, converterFor(path)])
  // What comes with a refusal may be anything.
  const isRefusal = !isSuccess(reply) && !isOtherSuccess(reply)
  return reply.data === undefined || isRefusal ? reply : { ...reply, data: converted(reply.data) }
}
