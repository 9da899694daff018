import type { AddressInfo } from '@/backend/records/addresses'
import { appEvent } from '@/host'
import { getters } from '@/session'

/** The user has chosen where to have something sent. */
export const selectExpressAddress = appEvent<{ predata: AddressInfo }>()

/** As a form holds it. */
export type AddressDraft = Partial<AddressInfo>

/** Addresses are kept in two types: chosen by region, for the post, or picked on a map, for a shop's own people. */
export const byRegion = 1
export const typeOf = ({ type }: { type?: string }) => Number(type) || byRegion

export const regionOf = ({ province, city, country }: AddressDraft) => [province, city, country]

const required: [field: keyof AddressInfo, complaint: string][] = [
  ['name', '请填写收货人姓名'],
  ['phone', '请填写正确手机号'],
  ['addrDetail', '请填写正确详细地址'],
]

/** What the user is told when something has not been filled in yet. */
export function complaintAbout(address: AddressDraft, type: number) {
  const place: typeof required =
    type === byRegion ? [['province', '请选择所在地区']] : [['addr', '请选择地址']]
  return [...required, ...place].find(([field]) => !address[field])?.[1]
}

/** What a form sends. Its region also travels as one text, with `gap` between the names. */
export function addressParams(address: AddressDraft, type: number, gap = '') {
  const { name, phone, addrDetail, def, province, city, country, addr, latitude, longitude } = address
  return {
    ...{ token: getters.getToken(), name, phone, addrDetail, def },
    ...(type === byRegion
      ? { province, city, country, addr: regionOf(address).join(gap) }
      : { addr, latitude, longitude, type }),
  }
}
