import type { AddressInfo } from '@/backend/records/common/addresses'
import type { Field } from '@/composables/useForm'
import { byRegion, regionOf } from './address'

/** An address as a form holds it. */
export type AddressDraft = Omit<AddressInfo, 'id' | 'deliveryAreaFlag'>

/** What both forms begin with and check. `phone` tells how the number is typed. */
export function addressForm(type: number, phone: Pick<Field, 'type' | 'formatter'>) {
  const values: AddressDraft = {
    name: '',
    phone: '',
    addrDetail: '',
    def: 0,
    province: '',
    city: '',
    country: '',
    addr: '',
    latitude: '',
    longitude: '',
  }
  const fields: Field<keyof AddressDraft>[] = [
    { key: 'name', label: '收货人', placeholder: '姓名' },
    { key: 'phone', label: '联系方式', placeholder: '手机号码', ...phone },
  ]
  const checks = ({ name, phone, addrDetail, province, addr }: AddressDraft) => [
    !name.trim() && '请填写收货人姓名',
    !phone.trim() && '请填写正确手机号',
    !addrDetail.trim() && '请填写正确详细地址',
    type === byRegion ? !province && '请选择所在地区' : !addr && '请选择地址',
  ]
  return { values, fields, checks }
}

/** What a form sends. Its region also travels as one text, with `gap` between the names. */
export function addressParams(draft: AddressDraft, type: number, gap = '') {
  const { name, phone, addrDetail, def, province, city, country, addr, latitude, longitude } = draft
  return {
    name: name.trim(),
    phone: phone.trim(),
    addrDetail: addrDetail.trim(),
    def,
    ...(type === byRegion
      ? { province, city, country, addr: regionOf(draft).join(gap) }
      : { addr, latitude, longitude, type }),
  }
}

/** Whether the server has an address as it was typed. */
export function isStoredAs(draft: AddressDraft, stored: AddressInfo, type: number) {
  const place = type === byRegion ? (['province', 'city', 'country'] as const) : (['addr'] as const)
  return (['name', 'phone', 'addrDetail', ...place] as const).every(
    key => draft[key].trim() === (stored[key] ?? '').trim(),
  )
}
