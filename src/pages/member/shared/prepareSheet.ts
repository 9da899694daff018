import type { PayParams } from '@/backend/records/common/payments'
import { NoAnswer, Refused } from '@/backend/reply'

/** For a pay call that only prepares the sheet: without its answer no sheet opens, and nothing can have been paid. */
export const prepareSheet = (call: Promise<PayParams>) =>
  call.catch(problem => {
    throw problem instanceof NoAnswer ? new Refused() : problem
  })
