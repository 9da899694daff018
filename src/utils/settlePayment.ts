import type { PayParams } from '@/backend/records/payments'
import { pay as openSheet } from '@/platform/payment'

/** Tells whether an order is paid now: by the server alone, or by the user on the payment sheet. */
export async function settlePayment({ payFlag, pay }: PayParams) {
  if (payFlag === 1 || !pay) return payFlag === 1
  const { packageVal, ...signed } = pay
  return openSheet({ ...signed, package: packageVal })
}
