import type { Plain } from '../basics'

/** The equity card that a user holds. */
export interface EquityCard {
  id: number
  name: string
  /** 0 valid; any other has expired. */
  status: number
  endTime?: string
  createTime?: string
  /** Its benefits, as markup. */
  notes?: string
  /** How it was obtained. */
  getRemark?: string
}

declare module '../../calls' {
  interface Calls {
    /** Answers with `checkMembers` beside `state`, not in `data`. */
    '/equityCard/checkMembers.json': Plain
    '/equityCard/getUserEquityCard.json': { answers: { equityCard?: EquityCard } }
  }
}
