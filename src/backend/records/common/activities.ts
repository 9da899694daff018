/** An activity that people sign up for, as widgets and lists show it. */
export interface ActivityRow {
  id: number
  name: string
  postersImg?: string
  label?: string
  /** "未开始", "进行中", "暂停中" or "已结束". */
  activityStatus?: string
  /** 1 hides how many have signed up. */
  isApplyNumber?: number
  actualNumber?: number
  /** Its places; 0 is no limit. */
  number?: number
  /** The lowest fee. */
  price?: number
  province?: string
  city?: string
  /** The district. */
  country?: string
  addr?: string
  time?: string
  organizers?: string
  applyList?: { headPortraits?: string; memberName?: string }[]
}

export interface LotteryRow {
  id: number
  name: string
  subTitle?: string
  activityPicture?: string
  activityTimeBegin?: string
  /** 0 shows how many have taken part. */
  isParticipants?: number
  /** What the operator adds to the real participants. */
  virtualNumber?: number
  actualNumber?: number
}
