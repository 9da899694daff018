import { type Controls, part } from '../../../core'

/** How the chain's server may write what the sandbox writes as plain numbers. */
const manner = part(() => ({ isTextual: false, hasLongIds: false }))

/** Seventeen to nineteen digits are usual, which no number holds. */
const longIdStart = '17333456789'

const isIds = (name: string, value: string) => /^id$|Ids?$|^attrPath$/.test(name) && /^[\d,]+$/.test(value)

const lengthened = (ids: string) => ids.replace(/\b[1-9]\d{0,7}\b/g, id => longIdStart + id.padStart(8, '0'))

const rewritten = (body: unknown, write: (name: string, value: unknown) => unknown): unknown =>
  JSON.parse(JSON.stringify(body, write))

export function inItsManner(body: unknown) {
  const { isTextual, hasLongIds } = manner()
  if (!isTextual && !hasLongIds) return body
  return rewritten(body, (name, value) => {
    if (typeof value !== 'number' && typeof value !== 'string') return value
    const text = String(value)
    if (hasLongIds && isIds(name, text)) return lengthened(text)
    return isTextual ? text : value
  })
}

/** What is asked with long ids, with the sandbox's own in their place. Any that has lost a digit names nothing. */
export function withOwnIds<Params extends object>(params: Params): Params {
  if (!manner().hasLongIds) return params
  const id = `${longIdStart}0*(\\d+)`
  const text = JSON.stringify(params)
    .replace(new RegExp(String.raw`(\\?")${id}\1`, 'g'), '$2')
    .replace(new RegExp(id, 'g'), '$1')
  return JSON.parse(text)
}

export const controls: Controls = {
  answerInText: {
    label: '数字以文本返回',
    about: '此后所有接口返回的数字都是文本',
    run() {
      manner().isTextual = true
    },
  },
  answerWithLongIds: {
    label: '编号以长文本返回',
    about: '此后所有接口返回的编号都是 19 位的文本，超出数字的精度',
    run() {
      manner().hasLongIds = true
    },
  },
}
