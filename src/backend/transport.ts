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

/** Sends a request as both clients do: parameters in the query of a GET, else as a JSON body. */
export async function send({ url, method, params, headers, timeout = 60000 }: Request): Promise<Reply> {
  const inQuery = method === 'get' || method === 'delete'
  const query = inQuery && params ? queryText(params) : ''
  const reply = await fetch(query ? `${url}?${query}` : url, {
    method: method.toUpperCase(),
    headers: {
      ...(inQuery ? {} : { 'content-type': 'application/json' }),
      ...headers,
      terminalSystemType: '2',
    },
    body: inQuery ? undefined : JSON.stringify(params ?? {}),
    signal: AbortSignal.timeout(timeout),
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
  const reply = await fetch(url, { method: 'POST', body: form, headers, signal: AbortSignal.timeout(60000) })
  return reply.text()
}
