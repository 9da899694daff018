import type { Id } from '../basics'
import type { ActivityRow } from '../common/activities'
import type { PayParams } from '../common/payments'

export const applyStatuses = { coming: 0, open: 1, over: 2 } as const

export const activityStatuses = { coming: 0, running: 2, over: 3, paused: 4 } as const

/** The `ActivityOrderStatus` of a sign-up, which is numbered unlike other orders. */
export const signUpStatuses = {
  inReview: 1,
  approved: 2,
  rejected: 3,
  unpaid: 4,
  timedOut: 5,
  cancelled: 6,
  refunding: 7,
} as const

/** `signState` until the user has signed in on site. */
export const notSignedIn = 2

/** `status` of `updateOrderStatus`. */
export const orderUpdates = { cancel: 1, remove: 2 } as const

export interface ActivityInfo extends Omit<ActivityRow, 'activityStatus' | 'applyList'> {
  /** Markup. */
  introduce?: string
  lat?: number
  lon?: number
  /** All four in milliseconds. */
  registrationTimeBegin?: number
  registrationTimeEnd?: number
  activityTimeBegin?: number
  activityTimeEnd?: number
  applyStatus?: number
  activityStatus?: number
  /** The pass phrase, where it has one. */
  commend?: string
  /** 0: the user has not signed up. 1: they have, and may sign in on site. Any other: they have. */
  isApply?: number
  signState?: number
  orderId?: number
}

/** One of the things that people can sign up for at an activity. */
export interface ActivityProject {
  id: number
  projectName?: string
  projectCost?: number
}

export interface SignUpField {
  id: Id
  /** Its kind: "input", "phone", "select", "date" or "checkbox". */
  templateId: string
  lables: string
  /** "true" where it is required. */
  nullFlag?: string
  placeholder?: string
  /** JSON text of a list of texts. */
  options?: string
  /** Of a checkbox: "true" for one choice, "false" for several. */
  isRadio?: string
}

export interface ActivitySignInCode {
  signId?: Id
}

/** What was signed up for. */
export interface ChosenProject extends Omit<ActivityProject, 'id'> {
  organizers?: string
  postersImg?: string
  name?: string
}

interface Attendance {
  activityId: number
  orderId: number
  /** Both as text to show. */
  activityTimeBegin?: string
  registrationTimeEnd?: string
  applyNumber?: number
  /** The places; 0 is no limit. */
  astrictNumber?: number
}

/** A sign-up with its order. */
export interface ActivityOrder extends ChosenProject, Attendance {
  /** The sign-up's own id, which other calls name `applyId`. */
  id: number
  orderNum?: string
  status: number
  /** What was paid, or is paid back. */
  paymentPrice?: number
  signState?: number
  /** The deadline for paying: a date and time, or milliseconds. */
  paymentTime?: string
  /** The organiser's. */
  phone?: string
}

/** An activity that the user has signed up for. `status` is the activity's. */
export interface Participation extends Attendance, Pick<ChosenProject, 'name' | 'postersImg'> {
  price?: number
  status?: number
}

interface Rows<Row> {
  dataList?: Row[]
  hasNextPage?: boolean
}

declare module '../../calls' {
  interface Calls {
    '/activity/getActivityById.json': {
      asks: { id?: Id }
      /** `retailRatio` is the most that a distributor earns, in percent. */
      answers: { launchActivity?: ActivityInfo; retailRatio?: number }
    }
    '/activity/ewmSignIn.json': { asks: { id: Id } }
    '/activity/apply.json': {
      asks: { id?: Id; commend?: string }
      answers: { launchActivity?: ActivityInfo; project?: ActivityProject[]; template?: SignUpField[] }
    }
    '/activity/activityApplyOrder.json': {
      /** `applicationLevel` is the project's id, `template` JSON text of the answers. */
      asks: { id: Id; applicationLevel?: number; template: string }
      answers: { applyId: number; orderId: number }
    }
    /** Asked with the `applyId`. */
    '/activity/paymentPage.json': {
      asks: { id?: Id }
      answers: { orderId: number; launchActivity?: ChosenProject; point_price?: number; maxPoint?: number }
    }
    /** Asked with the `orderId`. `totalPoint` is the money that points cover, not their number. */
    '/order/payActivityApplyOrder.json': {
      asks: { id: Id; balance: number; totalPoint: number | '' }
      answers: PayParams
    }
    /** Asked with the `orderId`. */
    '/activity/orderDetails.json': {
      asks: { id?: Id }
      answers: {
        activityApply?: ActivityOrder
        order?: { createTime?: string }
        selectByExample?: { lables?: string; value?: string }[]
      }
    }
    '/activity/orderList.json': {
      asks: { status: Id; name: string; curPage: number }
      answers: { list?: Rows<ActivityOrder> }
    }
    '/activity/participationList.json': {
      asks: { name: string; curPage: number }
      answers: { page?: Rows<Participation> }
    }
    /** Both are asked with the `applyId`. */
    '/activity/cancelApply.json': { asks: { id: Id } }
    '/activity/updateOrderStatus.json': { asks: { id: Id; status: number } }
  }
}
