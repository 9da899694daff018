import { isSending, type Values, withLoading } from '@/host'
import { serverRoot } from '@/startSettings'
import {
  type ApiReply,
  isSuccess,
  lost,
  NoAnswer,
  quietState,
  Refused,
  SignedOut,
  session,
  signedOutState,
  teller,
} from './reply'
import { isRecord, saysNothing, send, upload } from './transport'

interface ActionRequest {
  url: string
  params?: Values
  methods: 'get' | 'post' | 'put' | 'delete'
  header?: Record<string, string>
}

/** Sends a request with the session token, and returns the record that came back. */
async function exchange({ url, params = {}, methods, header }: ActionRequest) {
  const tell = teller()
  params.token ||= session.token()
  const answer = await send({
    url: serverRoot + url,
    method: methods,
    params,
    headers: header,
    timeout: 6000,
  }).catch(() => {
    tell(lost)
    throw new NoAnswer()
  })
  const { status, statusText, body } = answer
  const reply: Partial<ApiReply> | undefined = isRecord(body) ? body : undefined
  if (status !== 200 || !reply) {
    tell(status === 200 ? undefined : `请求失败：${status} ${statusText}`)
    throw saysNothing(answer) ? new NoAnswer() : new Refused(reply)
  }
  if (Number(reply.state) !== signedOutState) return reply
  session.expired(params.token)
  throw new SignedOut()
}

/**
 * The client of the shop back office. A call resolves only when the server did what was asked: anything else is
 * told to the user here, and thrown as a `Failed`.
 */
async function request<T>(asked: ActionRequest): Promise<ApiReply<T>> {
  const tell = teller()
  const reply = await exchange(asked)
  if (isSuccess(reply)) return reply as ApiReply<T>
  if (Number(reply.state) !== quietState || isSending()) tell(reply.msg)
  throw new Refused(reply)
}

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
  /** For answers that come in no envelope, where a field `state` means something else. */
  getBare: async <T>(url: string, params?: Values) => (await exchange({ url, params, methods: 'get' })) as T,
  /** Uploads one file and resolves with the reply's text as it came. */
  uploadFile: (
    url: string,
    formData: Record<string, string>,
    file: Blob,
    header: Record<string, string> = {},
  ) =>
    withLoading('加载中...', upload(serverRoot + (url || '/upload/uploadFile.json'), file, formData, header)),
}
