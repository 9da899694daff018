import type { Id } from '../basics'

/** Each is 20 for a star. */
export interface MealScores {
  tasteScore: number
  serviceScore: number
  environScore: number
}

declare module '../../calls' {
  interface Calls {
    /** `imgs` are the addresses of the photos, joined by ",". */
    '/discuss/addDiscuss.json': {
      asks: MealScores & { shopId?: Id; orderId: Id; content: string; imgs: string }
    }
  }
}
