import { vi } from 'vitest'

/** From now on the server's replies come with `to` in place of `from`. */
export function alterReplies(from: string, to: string) {
  const ask = fetch
  vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
    const reply = await (await ask(...request)).text()
    return new Response(reply.replaceAll(from, to))
  })
}
