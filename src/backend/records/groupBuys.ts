/*
 * Merges two group-buying lookups into the shared `Calls` interface, both taking an optional
 * `groupFlag`.
 */
import type { Paging } from './common'

declare module '../calls' {
  interface Calls {
    '/groupBooking/getGroupBooking.json': {
      asks: { groupFlag?: string }
      answers: { groupBook: { remainNumber?: number } }
    }
    '/groupBooking/getGroupBookingUserList.json': {
      asks: Paging & { groupFlag?: string; status?: number }
      /**
       * The list may be absent, not just empty.
       */
      answers: { userList?: { userImg?: string }[] }
    }
  }
}
