/*
 * Routes a request by its path: API calls go to `answer`, the panel and its controls sit under
 * `/sandbox/`, other paths go to the readers that the subjects register, and what none of them
 * claims goes on to `next`. For API calls and controls, query and body are merged into one set of
 * params, where the body wins. Errors are not caught here; they reject the promise of `respond`,
 * and its caller deals with them.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import { type Content, catchUp, type Upload } from './core'
import { answer, control } from './index'
import { panel } from './panel'
import { entrance } from './panel/entrance'
import { mallHome } from './panel/start'
import { gather } from './subjects'
import { demoPassword, demoPhone } from './subjects/common/people/accounts'

const apiRoot = '/wine/api'

/**
 * Longest prefix first, because the lookup takes the first that fits: `/a/` would otherwise hide
 * `/a/b/`.
 */
const served = [...gather(file => file.served)].sort(([one], [other]) => other.length - one.length)

export type Exchange = [request: IncomingMessage, response: ServerResponse, next: () => void]

/** Answers the app's calls, pictures and documents, and the controls of the other side. */
export async function respond(...[request, response, next]: Exchange) {
  // The base only makes a bare path parseable. Below, the two exact panel addresses are tested
  // before the `/sandbox/` prefix, which would take them for controls.
  const { pathname, searchParams } = new URL(request.url ?? '/', 'http://sandbox')
  const query = Object.fromEntries(searchParams)
  if (pathname.startsWith(`${apiRoot}/`)) {
    // Keeps the leading slash, so `/wine/api/x` becomes `/x`; controls get their name without one.
    const path = pathname.slice(apiRoot.length)
    const { params, files } = await readBody(request)
    const { status, body } = await answer({ path, params: { ...query, ...params }, files })
    sendJson(response, body, status)
  } else if (pathname === '/sandbox/') {
    catchUp()
    sendFile(response, panel())
  } else if (pathname === '/sandbox/open') {
    sendFile(response, await entrance(query))
  } else if (pathname.startsWith('/sandbox/')) {
    const { params } = await readBody(request)
    const { status, body } = await control(pathname.slice('/sandbox/'.length), { ...query, ...params })
    sendJson(response, body, status)
  } else {
    const [start = '', read] = served.find(([start]) => pathname.startsWith(start)) ?? []
    // A reader that finds nothing ends in a 404, while a path without a reader is passed on.
    if (read) sendFile(response, await read(pathname.slice(start.length)))
    else next()
  }
}

function sendJson(response: ServerResponse, body: unknown, status: number) {
  response.writeHead(status, { 'content-type': 'application/json; charset=utf-8' }).end(JSON.stringify(body))
}

function sendFile(response: ServerResponse, content: Content | undefined) {
  if (!content) response.writeHead(404).end()
  else if (typeof content === 'object') sendBytes(response, content)
  else {
    // Text without `<html` goes out as a picture, so a page must contain that tag.
    const type = content.includes('<html') ? 'text/html; charset=utf-8' : 'image/svg+xml'
    response.writeHead(200, { 'content-type': type }).end(content)
  }
}

/** Players ask for a video piece by piece, and an iPhone plays none that comes only whole. */
function sendBytes(response: ServerResponse, { type, bytes }: Exclude<Content, string>) {
  // The last position is inclusive, hence the + 1: `bytes=0-1` sends two bytes with status 206.
  // `bytes=500-` sends the rest, and a form that does not match, such as `bytes=-500`, gets the
  // whole with 200.
  const [, first, last] = /^bytes=(\d+)-(\d*)$/.exec(response.req.headers.range ?? '') ?? []
  const from = Number(first ?? 0)
  const piece = bytes.subarray(from, last ? Number(last) + 1 : undefined)
  if (first) response.setHeader('content-range', `bytes ${from}-${from + piece.length - 1}/${bytes.length}`)
  response.writeHead(first ? 206 : 200, { 'content-type': type, 'content-length': piece.length }).end(piece)
}

async function readBody(request: IncomingMessage) {
  const chunks: Buffer[] = []
  for await (const chunk of request) chunks.push(chunk)
  const bytes = Buffer.concat(chunks)
  const type = request.headers['content-type'] ?? ''
  if (!type.startsWith('multipart/')) return { params: parse(bytes.toString()), files: [] }
  const params: Record<string, unknown> = {}
  const files: Upload[] = []
  // `Response` is used for its form parser, which needs the original content type because that
  // holds the boundary. A repeated text field keeps its last value; files lose their field name.
  for (const [name, value] of await new Response(bytes, { headers: { 'content-type': type } }).formData()) {
    if (typeof value === 'string') params[name] = value
    else files.push({ name: value.name, type: value.type, bytes: new Uint8Array(await value.arrayBuffer()) })
  }
  return { params, files }
}

/**
 * Requests without a body, such as a plain GET, give no params instead of a parse error.
 */
const parse = (body: string): Record<string, unknown> => (body ? JSON.parse(body) : {})

/** What whoever starts the app needs to get in. */
export const welcome = (root: string) => `
  ➜  门店端:   ${root} （${demoPhone}，密码 ${demoPassword}）
  ➜  商城:     ${root}#${mallHome}
  ➜  沙盒面板: ${root}sandbox/ （账号、全部页面、短信验证码、另一方的操作）
`
