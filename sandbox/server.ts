import type { IncomingMessage, ServerResponse } from 'node:http'
import { codePicture } from './codes'
import type { Upload } from './core'
import { desk } from './desk'
import { readDocument } from './documents'
import { answer, control } from './index'
import { draw } from './pictures'
import { accounts, demoPassword } from './subjects/people/accounts'
import { uploaded } from './subjects/world/files'

const apiRoot = '/wine/api'

export type Exchange = [request: IncomingMessage, response: ServerResponse, next: () => void]

/** Answers the app's calls, pictures and documents, and the controls of the other side. */
export async function respond(...[request, response, next]: Exchange) {
  const { pathname, searchParams } = new URL(request.url ?? '/', 'http://sandbox')
  const query = Object.fromEntries(searchParams)
  if (pathname.startsWith(`${apiRoot}/`)) {
    const path = pathname.slice(apiRoot.length)
    const { params, files } = await readBody(request)
    const { status, body } = await answer({ path, params: { ...query, ...params }, files })
    sendJson(response, body, status)
  } else if (pathname === '/sandbox/') sendPage(response, desk())
  else if (pathname.startsWith('/documents/'))
    sendPage(response, readDocument(pathname.slice('/documents'.length)))
  else if (pathname.startsWith('/sandbox/')) {
    const { params } = await readBody(request)
    const { status, body } = await control(pathname.slice('/sandbox/'.length), { ...query, ...params })
    sendJson(response, body, status)
  } else if (pathname.startsWith('/oss/upload/')) {
    const file = uploaded(pathname.slice('/oss/upload/'.length))
    response.writeHead(file ? 200 : 404, { 'content-type': file?.type ?? 'text/plain' }).end(file?.bytes)
  } else if (pathname.startsWith('/oss/')) {
    const path = pathname.slice('/oss'.length)
    const picture = (await codePicture(path)) ?? draw(decodeURIComponent(path))
    response.writeHead(picture ? 200 : 404, { 'content-type': 'image/svg+xml' }).end(picture)
  } else next()
}

function sendJson(response: ServerResponse, body: unknown, status: number) {
  response.writeHead(status, { 'content-type': 'application/json; charset=utf-8' }).end(JSON.stringify(body))
}

function sendPage(response: ServerResponse, page: string | undefined) {
  response.writeHead(page ? 200 : 404, { 'content-type': 'text/html; charset=utf-8' }).end(page)
}

async function readBody(request: IncomingMessage) {
  const chunks: Buffer[] = []
  for await (const chunk of request) chunks.push(chunk)
  const bytes = Buffer.concat(chunks)
  const type = request.headers['content-type'] ?? ''
  if (!type.startsWith('multipart/')) return { params: parse(bytes.toString()), files: [] }
  const params: Record<string, unknown> = {}
  const files: Upload[] = []
  for (const [name, value] of await new Response(bytes, { headers: { 'content-type': type } }).formData()) {
    if (typeof value === 'string') params[name] = value
    else files.push({ name: value.name, type: value.type, bytes: new Uint8Array(await value.arrayBuffer()) })
  }
  return { params, files }
}

const parse = (body: string): Record<string, unknown> => (body ? JSON.parse(body) : {})

/** What whoever starts the app needs to get in. */
export const welcome = `
  ➜  登录: ${accounts()[0]?.phone}，密码 ${demoPassword}（短信验证码显示在这里）
  ➜  其他账号，以及总部、物流等另一方的操作: 同一地址下的 /sandbox/
`
