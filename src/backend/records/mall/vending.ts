import type { PayParams } from '../common/payments'

type Signed = Omit<NonNullable<PayParams['pay']>, 'packageVal'> & { package: string }

declare module '../../calls' {
  interface Calls {
    '/order/payAndCreateMachineOrder.json': {
      /** `orderNum` is the machine's; `balance` is empty while it is switched off. */
      asks: { orderNum: string; totalPrice: string; vId: string; totalPoint: number; balance: string }
      /** What opens the payment sheet stands beside the flag here. */
      answers: Pick<PayParams, 'payFlag'> | (Pick<PayParams, 'payFlag'> & Signed)
    }
  }
}
