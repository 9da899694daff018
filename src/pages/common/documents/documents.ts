import type { Query } from '@/host'
import { documentRoot } from '@/settings'

interface WebDocument {
  title?: string
  address?: string
}

/** The chain's own documents, by the number that links name them with. */
const documents: Record<string, WebDocument> = {
  1: { title: '服务协议', address: `${documentRoot}/media/User-Service-Agreement.html` },
  2: { title: '隐私政策', address: `${documentRoot}/media/Privacy-Agreement.html` },
  3: { title: '产品溯源', address: `${documentRoot}/media/Privacy-Agreement.html` },
}

/** What a query asks for: a document of the chain, or any whole web address. */
export function documentOf({ type, url = '' }: Query): WebDocument {
  if (type) return documents[type] ?? {}
  return /^https?:\/\/[^/]/i.test(url) ? { address: url } : {}
}
