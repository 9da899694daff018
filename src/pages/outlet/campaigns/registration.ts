import { myTimeLimitDetail, myTimeLimitListPage } from '@/backend/backOffice'
import type { Id } from '@/backend/records/basics'
import type { Campaign } from '@/backend/records/outlet/campaigns'
import { needed } from '@/backend/reply'
import { appEvent } from '@/host'
import { asUser } from '@/session'
import { addDays, formatTime } from '@/utils/dates'

export const formPage = '/subShopPages/pages/activityRegistration/apply'

/** A registration is new, or its goods have changed. */
export const registrationSaved = appEvent()

/** The goods may be edited while the campaign starts the day after tomorrow, or later. */
export function isPartActiv({ timeRange = '' }: Campaign) {
  return /^\d{4}-\d\d-\d\d/.test(timeRange) && timeRange >= formatTime(addDays(new Date(), 2))
}

export async function readRegistrations(curPage: number, status = '') {
  const { page } = await asUser(myTimeLimitListPage, { curPage, pageSize: 10, status })
  return { rows: page?.dataList, total: page?.totalCount }
}

export const readRegistration = async (id: Id) =>
  needed((await asUser(myTimeLimitDetail, { id })).timeLimitDiscountVo)
