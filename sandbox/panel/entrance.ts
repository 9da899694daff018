import { type Call, text } from '../core'
import { control } from '../index'

/** Fit to stand inside a script element. */
const literal = (value: unknown) => JSON.stringify(value).replaceAll('<', '\\u003c')

/** A page that signs a person in, or everybody out, and goes on to an address of the app. */
export async function entrance({ page, ...person }: Call['params']) {
  const signIn = person.phone || person.userId ? (await control('signIn', person)).body : {}
  return `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><link rel="icon" href="data:,"><script>
const { token = '', user = {} } = ${literal(signIn)}.data ?? {}
const userInfo = user.pwd ? { ...user, pwd: '1' } : user
const kept = { token, userInfo, shopId: user.shopId, supplyId: user.shopId1, marketId: user.marketId }
for (const [key, value] of Object.entries(kept)) localStorage.setItem(key, JSON.stringify(value ?? ''))
location.replace(${literal(`/#${text(page)}`)})
</script></html>`
}
