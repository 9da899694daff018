import { hideLoading, showLoading, toast, type Values } from '@/host'
import { serverRoot } from '@/settings'
import { type ApiReply, complain, lost, Refused, session } from './reply'
import { type Reply, send, upload } from './transport'

interface ActionRequest {
  url: string
  params?: Values
  methods: 'get' | 'post' | 'put' | 'delete'
  header?: Record<string, string>
}

/**
 * The client of the shop back office. It brings the session token, and a call resolves only when the server did
 * what was asked: a refusal is told to the user here and thrown as `Refused`.
 */
async function request<T>({ url, params = {}, methods, header }: ActionRequest): Promise<ApiReply<T>> {
  params.token ||= session.token()
  const { status, statusText, body } = await send({
    url: serverRoot + url,
    method: methods,
    params,
    headers: header,
    timeout: 6000,
  }).catch((): Reply => {
    hideLoading()
    complain(lost)
    throw new Refused()
  })
  if (status !== 200) {
    toast(`请求失败：${status} ${statusText}`)
    throw new Refused(isReply(body) ? body : undefined)
  }
  if (!isReply(body)) {
    complain(undefined)
    throw new Refused()
  }
  if (!body.state || body.state === 200) return body as ApiReply<T>
  if (body.state === 401) {
    session.expired(params.token)
    throw new Refused()
  }
  if (body.state !== 502) complain(body.msg)
  throw new Refused(body)
}

const isReply = (body: unknown): body is Partial<ApiReply> => typeof body === 'object' && body !== null

type Call = <T>(url: string, params?: Values, header?: Record<string, string>) => Promise<ApiReply<T>>

const by =
  (methods: ActionRequest['methods']): Call =>
  (url, params, header) =>
    request({ url, params, methods, header })

export const actionClient = {
  request,
  getAction: by('get'),
  postAction: by('post'),
  putAction: by('put'),
  deleteAction: by('delete'),
  /** Uploads one file and resolves with the reply's text as it came. */
  async uploadFile(
    url: string,
    formData: Record<string, string>,
    file: Blob,
    header: Record<string, string> = {},
  ) {
    showLoading('加载中...')
    try {
      return await upload(serverRoot + (url || '/upload/uploadFile.json'), file, formData, header)
    } finally {
      hideLoading()
    }
  },
}
