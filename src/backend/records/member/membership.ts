import type { Plain } from '../basics'

declare module '../../calls' {
  interface Calls {
    /** Answers with `checkMembers` beside `state`, not in `data`. */
    '/equityCard/checkMembers.json': Plain
  }
}
