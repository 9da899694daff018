import { serverRoot } from '@/startSettings'

/** Asks the sandbox for what the world outside would do. */
export async function control<T>(name: string, params: object): Promise<T> {
  const address = new URL(`/sandbox/${name}`, new URL(serverRoot, location.href))
  const reply = await fetch(address, { method: 'POST', body: JSON.stringify(params) })
  const { state, msg, data } = await reply.json()
  if (state !== 200) throw new Error(msg)
  return data
}
