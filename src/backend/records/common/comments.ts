import type { Flag } from '../basics'

/** A comment, or an answer below one. */
export interface Remark {
  id: number
  userId: number
  userName?: string
  userImg?: string
  content: string
  createTime?: string
  likeNum?: number
  upFlag?: Flag
  /** Who is answered, where it answers another answer. */
  receivedId?: number
  receivedName?: string
  receivedImg?: string
}

export interface Thread extends Remark {
  children?: Remark[]
}

/** Gives a like or a star, or takes it back. */
export type Marking = 'add' | 'del'
