import { ref } from 'vue'
import { changeOrderStatus, getDetailByNum } from '@/backend/cateringOrders'
import { isOneOf, orderStatus } from '@/backend/records/common/orderCodes'
import { Refused, whenRefused } from '@/backend/reply'
import { useAction } from '@/composables/useAction'
import { useWrite } from '@/composables/useWrite'
import { inform, toast, withLoading } from '@/host'
import { asUser } from '@/session'
import { foundVerified } from '../shared/questions'

/** An unknown number is refused, or answered without an order. */
async function findOrder(orderNum: string) {
  const { order } = await asUser(getDetailByNum, { orderNum })
  if (!order) throw new Refused()
  return order
}

type Found = Awaited<ReturnType<typeof findOrder>>

interface Options {
  /** What becomes of the order that is found; by default it is verified. */
  found?(order: Found, verify: () => unknown): unknown
  /** Leaves the server's reason standing when a number finds no order. */
  keepsReason?: boolean
  done?(): unknown
  /** Runs once the user has read that it is done. */
  after?(): unknown
}

const isDone = ({ status }: Found) => isOneOf(status, orderStatus.done, orderStatus.verified)
const askForNumber = () => toast('请输入正确的订单号', { duration: 2000 })

const tellVerified = () => inform({ title: '提示', text: '核销成功' })

/** Verifies an order by the number that staff type. */
export function useOrderNumber({ found = (_, verify) => verify(), keepsReason, done, after }: Options) {
  const keyWords = ref('')

  const completion = useWrite({
    key: ({ id }: Found) => id,
    loadingText: '核销中',
    send: ({ id }: Found) => asUser(changeOrderStatus, { id, status: orderStatus.done }),
    lookUp: async order => !isDone(order) && isDone(await findOrder(order.orderNum)),
    ifFound: foundVerified,
    async done(answer) {
      keyWords.value = ''
      done?.()
      const wasFound = answer === true
      if (wasFound || (await tellVerified())) after?.()
    },
  })

  /** A number that the server refuses is wiped; one that it has not answered stays, to be sent again. */
  const wipeRefused = whenRefused(({ message: reason }) => {
    keyWords.value = ''
    if (!keepsReason || !reason) askForNumber()
  })

  const { act: sureSubmit } = useAction(async () => {
    const orderNum = keyWords.value.trim()
    if (!orderNum) return askForNumber()
    const order = await withLoading('核销中', findOrder(orderNum), { mask: true }).catch(wipeRefused)
    return found(order, () => completion.act({ ...order, orderNum }))
  })

  return { keyWords, sureSubmit }
}
