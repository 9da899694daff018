import { queryText, type Values } from '@/host'
import { type RequestSteps, webViewSteps } from '@/platform/webViewRequests'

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
async function fetchWithin(timeout: number, address: string, request: RequestInit) {
  const control = new AbortController()
  const { signal } = control
  const timeUp = new Promise<never>((_, reject) => {
    signal.onabort = () => reject(signal.reason)
  })
  const timer = setTimeout(() => control.abort(), timeout)
  async function exchange() {
    const reply = await fetch(address, { ...request, signal })
    return { status: reply.status, statusText: reply.statusText, text: await reply.text() }
  }
  return Promise.race([exchange(), timeUp]).finally(() => clearTimeout(timer))
}

/** Sends a request as both clients do: parameters in the query of a GET, else as a JSON body. */
export async function send({ url, method, params, headers, timeout = 20000 }: Request): Promise<Reply> {
  const inQuery = method === 'get' || method === 'delete'
  const query = inQuery && params ? queryText(params) : ''
  const { text, ...reply } = await fetchWithin(timeout, query ? `${url}?${query}` : url, {
    method: method.toUpperCase(),
    // Browsers let equal requests wait for one another, in case the first answer may be kept.
    cache: 'no-store',
    headers: {
      ...(inQuery ? {} : { 'content-type': 'application/json' }),
      ...headers,
      terminalSystemType: '2',
    },
    body: inQuery ? undefined : JSON.stringify(params ?? {}),
  })
  return { ...reply, body: read(text) }
}

/** The server says `null` for "none"; to the app that is the same as absent. */
const withoutNull = (_name: string, value: unknown) =>
  Array.isArray(value) ? value.filter(row => row !== undefined) : (value ?? undefined)

export const isRecord = (body: unknown): body is object => typeof body === 'object' && body !== null

/** A server that breaks down, or a gateway that speaks for it, leaves open what was done. */
export const saysNothing = ({ status, body }: Reply) => status >= 500 || (status === 200 && !isRecord(body))

function read(text: string): unknown {
  try {
    return JSON.parse(text, withoutNull)
  } catch {
    return text
  }
}

function formWith(file: Blob, fields: Record<string, string> = {}) {
  const form = new FormData()
  for (const [name, value] of Object.entries(fields)) form.append(name, value)
  // Android's own transport garbles letters other than ASCII, and with them the whole upload.
  const ending = file instanceof File && /\.\w+$/.exec(file.name)
  form.append('file', file, `file${ending || ''}`)
  return form
}

export async function upload(url: string, file: Blob, fields?: Record<string, string>, headers = {}) {
  const reply = await fetchWithin(60000, url, { method: 'POST', body: formWith(file, fields), headers })
  return reply.text
}

export interface Watcher {
  /** Hears which part has left, from 0 to 1, where that is known. */
  progress(part: number): void
  signal: AbortSignal
}

/** The server takes no uploads from the web view, and the phone's own transport has no memory for so large a file. */
export class TooLarge extends Error {}
const mostInMemory = 50_000_000

/**
 * For large files: it takes as long as it takes, tells how far it is, and can be given up. The phone's own transport
 * holds the whole file in memory, tells nothing and cannot be stopped, so it steps in only where the server turns the
 * web view away, which it does before anything has left.
 */
export function uploadWatched(url: string, file: Blob, watcher: Watcher) {
  const steps = webViewSteps()
  let begun = false
  function progress(part: number) {
    begun = true
    watcher.progress(part)
  }
  return post(url, file, { ...watcher, progress }, steps).catch(problem => {
    if (!steps || begun || watcher.signal.aborted) throw problem
    if (file.size > mostInMemory) throw new TooLarge()
    return post(url, file, watcher)
  })
}

const post = (url: string, file: Blob, { progress, signal }: Watcher, steps?: RequestSteps) =>
  new Promise<string>((resolve, reject) => {
    const request = new XMLHttpRequest()
    const { open, send, abort }: RequestSteps = steps ?? request
    request.upload.addEventListener('progress', ({ loaded, total }) => total && progress(loaded / total))
    request.addEventListener('load', () => resolve(request.responseText))
    request.addEventListener('error', reject)
    signal.addEventListener('abort', () => {
      reject(signal.reason)
      abort.call(request)
    })
    open.call(request, 'POST', url)
    send.call(request, formWith(file))
  })
