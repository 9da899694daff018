/*
 * Checks how the two clients treat the same server replies, and how files are uploaded.
 * `serverSays` replaces the global `fetch`, so everything between a call and the network runs for
 * real: the client, the transport, the session hook and the toast. `beforeEach` connects a session
 * whose token is `T1` and clears the two things that outlive a test, the `expired` spy and the
 * toast. The later tests cover the shape of requests, `null` in replies, the timeout, and pictures
 * that wait for one another or are given up.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { hideToast } from '@/host'
import { notices } from '@/host/feedback'
import { aPng } from '@/testing/chooseFiles'
import { actionClient } from './actionClient'
import { apiClient } from './apiClient'
import { type ApiReply, connectSession, lost, NoAnswer, Refused, SignedOut } from './reply'
import { storedAddress, storePicture } from './storeFile'
import { send, upload } from './transport'

/**
 * Stands in for the session's reaction to a sign-out, so that the tests can count how often a
 * client reports one.
 */
const expired = vi.fn()

beforeEach(() => {
  connectSession({ token: () => 'T1', expired })
  expired.mockClear()
  hideToast()
})

/**
 * Builds a new `Response` for each call, because a body can be read only once and several tests
 * fetch more than once. The body `lost` makes `fetch` reject, as it does when the network fails.
 */
function serverSays(body: unknown, status = 200) {
  const fetch = vi.fn((_address: string, _init: RequestInit) =>
    body === lost
      ? Promise.reject(new TypeError(lost))
      : Promise.resolve(new Response(JSON.stringify(body), { status, statusText: 'Oops' })),
  )
  vi.stubGlobal('fetch', fetch)
  return fetch
}

/**
 * The clients differ on purpose-built rows: `{ msg: 'odd' }` has neither `state` nor `code`, so
 * `apiClient` gives it the state "none" and shows the message, while the back office accepts it.
 * State 502 is refused by both, but the back office shows no toast for it.
 */
const cases: [
  said: Partial<ApiReply> | typeof lost,
  status: number,
  mall?: string,
  resolves?: boolean,
  office?: string,
][] = [
  // what the server says, the toast of the mall's client, whether the back office resolves, and its toast
  [{ state: 200, msg: 'ok' }, 200, undefined, true, undefined],
  [{ state: 0 }, 200, undefined, true, undefined],
  [{ msg: 'odd' }, 200, 'odd', true, undefined],
  [{ state: '200', msg: 'text' }, 200, undefined, true, undefined],
  [{ state: 'SUCCESS' }, 200, undefined, false, '操作失败，请稍后重试'],
  [{ state: 401, msg: 'again' }, 200, 'again', false, undefined],
  [{ state: 502, msg: 'quiet' }, 200, 'quiet', false, undefined],
  [{ state: 402, msg: 'no' }, 200, 'no', false, 'no'],
  [{ state: 500, msg: 'no' }, 500, '请求失败，接口状态500:Oops', false, '请求失败：500 Oops'],
  [lost, 0, lost, false, lost],
]

test.each(cases)('%j with status %i', async (body, status, mallToast, resolves, officeToast) => {
  serverSays(body, status)
  const expires = typeof body === 'object' && body.state === 401 ? 1 : 0

  const reply = await apiClient.get('/a.json')
  // Both sides turn the state into a number first, so '200' counts as 200, while "none" and "lost"
  // become NaN and count as no success.
  expect(Number(reply.state) === 200).toBe(typeof body === 'object' && Number(body.state) === 200)
  expect(notices.toast?.text).toBe(mallToast)
  expect(expired).toHaveBeenCalledTimes(expires)

  // Without this the mall's toast would still stand in rows where the back office shows none, such
  // as 'odd'.
  hideToast()
  const call = actionClient.getAction('/a.json')
  if (resolves) await expect(call).resolves.toEqual(body)
  else await expect(call).rejects.toThrow(expires ? SignedOut : status === 200 ? Refused : NoAnswer)
  expect(notices.toast?.text).toBe(officeToast)
  // The spy is not cleared between the two clients, so a 401 adds up to two reports, one from
  // each.
  expect(expired).toHaveBeenCalledTimes(2 * expires)
})

test('each client sends the token in its own way', async () => {
  const fetch = serverSays({ state: 200 })
  await apiClient.get('/a.json')
  await apiClient.get('/a.json', { openId: null, list: [1, 2], name: '一 & 二' })
  await actionClient.getAction('/a.json')
  const mine = { token: '' }
  await actionClient.postAction('/a.json', mine)
  await actionClient.postAction('/a.json', { token: 'given' })

  // `null` is left out of the query and a list is written as JSON. Only the back office adds the
  // server root and the token; its posts carry the token in the body, so their addresses stay
  // bare.
  expect(fetch.mock.calls.map(([address]) => decodeURIComponent(address))).toEqual([
    '/a.json',
    '/a.json?list=[1,2]&name=一 & 二',
    '/wine/api/a.json?token=T1',
    '/wine/api/a.json',
    '/wine/api/a.json',
  ])
  // Skips the three gets and leaves the two posts. A token that the caller gives wins over the
  // session's.
  expect(fetch.mock.calls.slice(3).map(([, { body }]) => body)).toEqual([
    '{"token":"T1"}',
    '{"token":"given"}',
  ])
  // `exchange` writes the token into the object it was handed, not into a copy.
  expect(mine.token).toBe('T1')
  expect(fetch.mock.calls[0]?.[1].headers).toMatchObject({ terminalSystemType: '2' })
})

test('`null` from the server is the same as absent', async () => {
  serverSays({ state: 200, data: { list: [null, { id: 1, name: null }], page: null } })
  // `toStrictEqual` also fails on keys that are present but undefined, so it proves that `name`
  // and `page` are gone.
  expect((await apiClient.get('/a.json')).data).toStrictEqual({ list: [{ id: 1 }] })
})

test('a request that is never answered ends when its time has run out', async () => {
  // This `fetch` never settles, so only the timeout can end the request.
  vi.stubGlobal('fetch', () => new Promise(() => {}))
  await expect(send({ url: '/a.json', method: 'post', timeout: 1 })).rejects.toThrow()
})

test('a file goes up without the Chinese letters of its name, which Android cannot write', async () => {
  const fetch = serverSays({})
  await upload('/a.json', new File(['x'], '上海.jpg'))
  const form = fetch.mock.lastCall?.[1].body
  expect(form instanceof FormData && form.get('file')).toMatchObject({ name: 'file.jpg' })
})

test('a picture that hangs keeps the next one waiting only until its page gives it up', async () => {
  // Only the first `fetch` hangs; later ones get the answer with `/b.png`.
  const fetch = serverSays({ data: { src: '/b.png' } }).mockReturnValueOnce(new Promise(() => {}))
  const control = new AbortController()
  const picture = new File([aPng], 'x.png')
  const hanging = storePicture(picture, { signal: control.signal })
  const next = storePicture(picture)
  // Waits until the first upload has reached `fetch`, so that the abort meets a request under way.
  await vi.waitFor(() => expect(fetch).toHaveBeenCalled())
  control.abort()
  await expect(hanging).rejects.toThrow()
  expect(await next).toBe('/b.png')
})

test('a picture that is given up while it is made smaller does not go up', async () => {
  const fetch = serverSays({ data: { src: '/b.png' } })
  const control = new AbortController()
  const picture = new File([aPng], 'x.png')
  // Aborts in the middle of decoding, before anything is sent. The second picture has no signal
  // and goes up, so it accounts for the single `fetch`.
  vi.spyOn(Image.prototype, 'decode').mockImplementationOnce(async () => control.abort())
  await expect(storePicture(picture, { signal: control.signal })).rejects.toThrow()
  await storePicture(picture)
  expect(fetch).toHaveBeenCalledTimes(1)
})

// A refusal outweighs an address: code 1 comes with a `src` and still throws. A success without a
// `src` throws as well.
test.each([
  [{ code: 0, data: { src: '/a.png' } }, '/a.png'],
  [{ code: '0', data: { src: '/a.png' } }, '/a.png'],
  [{ state: 200, msg: 'ok', data: { src: '/a.png' } }, '/a.png'],
  [{ data: { src: '/a.png' } }, '/a.png'],
  [{ code: 1, msg: 'too large', data: { src: '/a.png' } }, undefined],
  [{ state: 500, msg: 'too large', data: { src: '/a.png' } }, undefined],
  [{ state: 200, data: {} }, undefined],
])('an upload answered with %j is stored at %s', (reply, address) => {
  const read = () => storedAddress(JSON.stringify(reply))
  if (address) expect(read()).toBe(address)
  else expect(read).toThrow()
})
