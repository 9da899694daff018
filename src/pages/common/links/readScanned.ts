import { readAddress } from '@/host'
import { parseJson } from '@/utils/json'
import { queryURLParams } from '@/utils/text'

/** What the code of an order holds. */
export interface OrderQrPayload {
  /** 1 a meal, 2 goods. */
  orderType: number
  shopId: string
  foodType: number
  id: string
  /** "hx" verifies a whole goods order; any other marks a service code. */
  type: string
}

export type Scanned =
  | { kind: 'case'; code: string }
  | { kind: 'order'; order: OrderQrPayload }
  | { kind: 'vending'; amount: string; orderId: string }
  | { kind: 'goods' | 'table' | 'activity'; id: string }
  | { kind: 'web' | 'text'; text: string }

/** The pages that printed codes lead to. */
const pages = [
  ['goods', /\/(conversionDetail\/main|productDetails\/index)\?/],
  ['table', /\/dinersNum\/main\?/],
] as const

/** Tells what a scanned text stands for, whatever it holds. */
export function readScanned(text: string): Scanned {
  if (text.includes('logisticsCode')) return { kind: 'case', code: queryURLParams(text).logisticsCode ?? '' }
  const { data, signId, amount, orderId } = fieldsOf(parse(text))
  const order = fieldsOf(data)
  if (word(order.id)) {
    return {
      kind: 'order',
      order: {
        id: word(order.id),
        shopId: word(order.shopId),
        type: word(order.type),
        orderType: Number(order.orderType),
        foodType: Number(order.foodType) || 0,
      },
    }
  }
  if (word(signId)) return { kind: 'activity', id: word(signId) }
  if (word(amount) && word(orderId)) return { kind: 'vending', amount: word(amount), orderId: word(orderId) }
  const { scene, id = scene } = readAddress(text).query
  const [kind] = pages.find(([, path]) => path.test(text)) ?? []
  if (kind && id) return { kind, id }
  return { kind: /^https?:\/\//i.test(text) ? 'web' : 'text', text }
}

/** Long numbers are read as texts, so that none of their digits is lost. */
function parse(text: string): unknown {
  return parseJson(
    text.replace(/"(?:[^"\\]|\\.)*"|([\d.]{16,})/g, (all, digits) => (digits ? `"${digits}"` : all)),
  )
}

const fieldsOf = (value: unknown): Record<string, unknown> => (typeof value === 'object' ? { ...value } : {})

const word = (value: unknown) => (typeof value === 'string' || typeof value === 'number' ? String(value) : '')
