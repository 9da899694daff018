/*
 * Reads an activity and derives from its statuses, places and times whether the user can sign up
 * and what they wait for. Both answers come from the record alone, without another request.
 */
import { getActivityById } from '@/backend/activities'
import { type ActivityInfo, activityStatuses, applyStatuses } from '@/backend/records/activities/signUps'
import type { Id } from '@/backend/records/basics'
import { needed } from '@/backend/reply'
import { asUser } from '@/session'

export async function readActivity(id?: Id) {
  const { launchActivity, retailRatio } = await asUser(getActivityById, { id })
  return { activity: needed(launchActivity), retailRatio }
}

/**
 * A missing or zero `number` sets no limit. With a limit of 5, 4 taken places still leave one,
 * while 5 or more leave none.
 */
export const canSignUp = ({ isApply, applyStatus, number, actualNumber = 0 }: ActivityInfo) =>
  !isApply && applyStatus === applyStatuses.open && (!number || actualNumber < number)

interface Phase {
  text: string
  /** The moment that it counts down to. */
  until?: 'registrationTimeBegin' | 'registrationTimeEnd' | 'activityTimeBegin' | 'activityTimeEnd'
}

const signUpPhases: Record<number, Phase> = {
  [applyStatuses.coming]: { text: '距离报名开始：', until: 'registrationTimeBegin' },
  [applyStatuses.open]: { text: '距离报名结束：', until: 'registrationTimeEnd' },
}

const activityPhases: Record<number, Phase> = {
  [activityStatuses.coming]: { text: '距离活动开始：', until: 'activityTimeBegin' },
  [activityStatuses.running]: { text: '距离活动结束：', until: 'activityTimeEnd' },
  [activityStatuses.over]: { text: '活动已结束' },
  [activityStatuses.paused]: { text: '暂停中' },
}

function timeLeft(milliseconds: number) {
  const minutes = Math.max(0, Math.floor(milliseconds / 60_000))
  // Seconds are dropped: 49.5 hours are 2970 minutes, which give 2 days, 1 hour and 30 minutes. A
  // moment that has passed gives zeros.
  return { 天: Math.floor(minutes / 60 / 24), 时: Math.floor(minutes / 60) % 24, 分: minutes % 60 }
}

/** Returns what the user waits for next, and the time `left` until then, by unit. */
export function phaseOf(activity: ActivityInfo, now = Date.now()) {
  const { isApply, applyStatus = -1, activityStatus = -1 } = activity
  // Once `isApply` is set, the times for signing up no longer matter. The activity's own status
  // also decides when `applyStatus` has no phase here.
  const phase = (isApply ? undefined : signUpPhases[applyStatus]) ?? activityPhases[activityStatus]
  if (!phase?.until) return phase && { text: phase.text }
  const target = activity[phase.until]
  // Without a target time there is no phase at all, not even its text.
  return target ? { text: phase.text, left: timeLeft(target - now) } : undefined
}
