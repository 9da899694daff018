/*
 * Reads the records of a kind and hands them on as an array, whatever shape the answer has. An
 * answer without records becomes an empty array, while a failed call is not caught here and
 * reaches the caller. A kind that comes from outside has to pass `isRecordKind` before it is used
 * to pick from `readers`.
 */
import {
  getDamageEAById,
  getMarketGiftPageList,
  goodsReplenishmentPage,
  marketingSupportList,
  subsidyApplicationList,
} from '@/backend/backOffice'
import type { Id } from '@/backend/records/basics'
import { asUser, getters } from '@/session'
import type { detailColumns } from './columns'

const firstPage = { curpage: 1, pageSize: 50 }
const units: Record<string, string> = { 1: '箱', 2: '瓶' }

/**
 * `pageSize` stands after the spread and so replaces the 50 of `firstPage`: 999 by default, and 50
 * again for `redTravel`.
 */
export const readSupport = async (type?: Id, pageSize = 999) =>
  (await asUser(marketingSupportList, { type, ...firstPage, pageSize })).page?.dataList ?? []

/** The server sends a page of them, or a single one. */
export async function readSubsidies(type?: Id) {
  const { page, subsidyApplication } = await asUser(subsidyApplicationList, { type, ...firstPage })
  return page?.dataList ?? (subsidyApplication ? [subsidyApplication] : [])
}

type RecordKind = keyof typeof detailColumns

/** How the records of each kind are read, by the value that the opening page gives. */
export const readers: Record<RecordKind, (value: string) => Promise<object[]>> = {
  async giftBag(giftName) {
    const { marketId } = getters.getUserInfo()
    return (await asUser(getMarketGiftPageList, { marketId, giftName, ...firstPage })).giftPackList ?? []
  },
  replenishment: async () => (await asUser(goodsReplenishmentPage)).page?.dataList ?? [],
  redTravel: type => readSupport(type, firstPage.pageSize),
  subsidy: readSubsidies,
  async exchange(id) {
    const { damageExchangeApplication: record } = await asUser(getDamageEAById, { id, ...firstPage })
    // Unit 2 becomes “瓶”; a missing or unlisted unit leaves `unitName` undefined.
    return record ? [{ ...record, unitName: units[record.unit ?? ''] }] : []
  },
}

/**
 * `in` would also accept inherited names such as `constructor`, which are no readers.
 */
export const isRecordKind = (kind: string): kind is RecordKind => Object.hasOwn(readers, kind)
