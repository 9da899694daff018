import { agreeRefunding } from '@/backend/merchantBench'
import { dataOf, Failed } from '@/backend/reply'
import { inform } from '@/host'
import { getters } from '@/session'

/** State 0, a success on other paths, only says here that the money is not back yet. */
export async function agreeToRefund(params: Parameters<typeof agreeRefunding>[0]) {
  const call = agreeRefunding({ token: getters.getToken(), ...params })
  if (String((await call).state) !== '0') return dataOf(call)
  void inform({ title: '提示', text: '订单处理中' })
  throw new Failed()
}
