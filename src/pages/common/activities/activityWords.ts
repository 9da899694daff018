import type { ActivityRow } from '@/backend/records/common/activities'
import type { StatusLook, Tone } from '@/components/Status.vue'
import { percentOf } from '@/utils/percentOf'

const tones: Record<string, Tone> = { 进行中: 'good', 未开始: 'closed', 暂停中: 'closed', 已结束: 'closed' }

export const statusOf = ({ activityStatus: text = '' }: ActivityRow): StatusLook => ({
  text,
  tone: tones[text] ?? 'pending',
})

export const placeOf = ({ province, city, country, addr }: Omit<ActivityRow, 'activityStatus'>) =>
  [province, city, country, addr].join('')

/** The share of its places that are taken, in percent. One without a limit has no share. */
export const placesTaken = ({ actualNumber = 0, number }: ActivityRow) => percentOf(actualNumber, number)
