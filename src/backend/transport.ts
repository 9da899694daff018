import { queryText, type Values } from '@/host'

export interface Request {
  url: string
  method: string
  params?: Values
  headers?: Record<string, string>
  timeout?: number
}

export interface Reply {
  status: number
  statusText: string
  body: unknown
}

/** Gives up when time has run out, also on a phone, whose own transport does not heed the signal. */
function fetchWithin(timeout: number, address: string, request: RequestInit) {
  const signal = AbortSignal.timeout(timeout)
  const timeUp = new Promise<never>((_, reject) => {
    signal.onabort = () => reject(signal.reason)
  })
  return Promise.race([fetch(address, { ...request, signal }), timeUp])
}

/** Sends a request as both clients do: parameters in the query of a GET, else as a JSON body. */
export async function send({ url, method, params, headers, timeout = 60000 }: Request): Promise<Reply> {
  const inQuery = method === 'get' || method === 'delete'
  const query = inQuery && params ? queryText(params) : ''
  const reply = await fetchWithin(timeout, query ? `${url}?${query}` : url, {
    method: method.toUpperCase(),
    headers: {
      ...(inQuery ? {} : { 'content-type': 'application/json' }),
      ...headers,
      terminalSystemType: '2',
    },
    body: inQuery ? undefined : JSON.stringify(params ?? {}),
  })
  return { status: reply.status, statusText: reply.statusText, body: read(await reply.text()) }
}

function read(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

export async function upload(url: string, file: Blob, fields: Record<string, string> = {}, headers = {}) {
  const form = new FormData()
  for (const [name, value] of Object.entries(fields)) form.append(name, value)
  form.append('file', file, file instanceof File ? file.name : 'file')
  const reply = await fetchWithin(60000, url, { method: 'POST', body: form, headers })
  return reply.text()
}
