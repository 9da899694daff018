import type { Asks } from '@/backend/calls'
import { addressList } from '@/backend/mall'
import type { AddressInfo } from '@/backend/records/common/addresses'
import { appEvent } from '@/host'
import { asUser } from '@/session'

/** The user has chosen where to have something sent. */
export const selectExpressAddress = appEvent<{ predata: AddressInfo }>()

/** Addresses are kept in two types: chosen by region, for the post, or picked on a map, for a shop's own people. */
export const byRegion = 1
export const typeOf = ({ type }: { type?: string }) => Number(type) || byRegion

export const regionOf = ({ province, city, country }: Partial<AddressInfo>) => [province, city, country]

export const readAddresses = async (asked: Asks<'/userAddr/getUserAddrList.json'> = {}) =>
  (await asUser(addressList, asked)).addrList ?? []
