import type { PayParams } from '../common/payments'

declare module '../../calls' {
  interface Calls {
    '/order/payAndCreateMachineOrder.json': {
      /** `orderNum` is the machine's; `balance` is empty while it is switched off. */
      asks: { orderNum: string; totalPrice: string; vId: string; totalPoint: number; balance: string }
      answers: PayParams
    }
  }
}
