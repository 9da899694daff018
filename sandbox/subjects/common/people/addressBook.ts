/*
 * Keeps users' delivery addresses in one seeded list and decides which of them a shop can reach.
 * Loose fields become a full record in address, which refuses blank required ones; the seeds pass
 * through it too, so they meet the same rules as a submitted form. Callers narrow the list with
 * addressesOf, ask delivers whether a shop goes there, and let receiverOf flatten the chosen
 * address into the three strings an order carries.
 */
import type { AddressInfo } from '../../../../src/backend/records/common/addresses'
import { at, number, part, refuse, text } from '../../../core'
import { shops, shopTypes } from '../malls/shops'
import { restaurantOf } from '../meals/restaurants'
import { kilometres, places } from '../world/places'
import { type Account, accountIn, accounts } from './accounts'

export interface Address extends AddressInfo {
  userId: number
  /** 1 chosen by region, 2 picked on a map. */
  type: number
}

/** What the forms must fill in, by type of address. */
const person = { name: '请填写收货人姓名', phone: '请填写正确手机号', addrDetail: '请填写正确详细地址' }
const required = {
  1: { ...person, province: '请选择所在地区', city: '请选择所在地区', country: '请选择所在地区' },
  2: { ...person, addr: '请选择地址', latitude: '请选择地址', longitude: '请选择地址' },
}

/**
 * The type picks the set of required fields, and the first blank one is refused with its own
 * message. The trim serves only this check, so spaces around a value are kept.
 */
export function address(userId: number, type: number, fields: Record<string, unknown>): Omit<Address, 'id'> {
  for (const [field, message] of Object.entries(required[typeOf(type)]))
    if (!text(fields[field]).trim()) refuse(message)
  const field = (name: string) => text(fields[name])
  return {
    userId,
    type,
    name: field('name'),
    phone: field('phone'),
    def: number(fields.def),
    province: field('province'),
    city: field('city'),
    country: field('country'),
    addr: field('addr'),
    addrDetail: field('addrDetail'),
    latitude: field('latitude'),
    longitude: field('longitude'),
  }
}

/**
 * The second one lies in a province from notServed, so the first user has an address that the post
 * can't reach.
 */
const elsewhere = [
  { province: '江苏省', city: '苏州市', country: '姑苏区', addrDetail: '平江河沿 120 号二号仓库' },
  { province: '西藏自治区', city: '拉萨市', country: '城关区', addrDetail: '雪域路 6 号' },
]

const seededAddress = ({ id, nickName: name, phone }: Account, type: number, fields: object) =>
  address(id, type, { name, phone, ...fields })

/**
 * For shopkeepers the place is the index that map passes: the first gets places[0], the sixth
 * places[5]. The lazy group stops at the first 区, so 杭州市西湖区某路1号 splits into 西湖区 and 某路1号.
 */
function inRegion(account: Account, place: number) {
  const [, country, addrDetail] = /^杭州市(.+?区)(.+)$/.exec(at(places, place).address) ?? []
  return seededAddress(account, 1, { province: '浙江省', city: '杭州市', country, addrDetail, def: 1 })
}

function onMap(account: Account, place: number, addrDetail: string, def = 1) {
  const { name: addr, latitude, longitude } = at(places, place)
  return seededAddress(account, 2, { addr, latitude, longitude, addrDetail, def })
}

/** Each shop's own address, some more of the first user's, and two customers'; the seventh shop has just begun. */
export const addresses = part(() => {
  const shopkeepers = accounts().slice(0, 6)
  const first = at(shopkeepers, 0)
  const customers = [121, 122].map(userId => accountIn({ userId }))
  return [
    ...shopkeepers.map(inRegion),
    ...elsewhere.map(place => seededAddress(first, 1, place)),
    onMap(first, 7, '1 幢 302 室'),
    onMap(first, 19, '1 幢 302 室', 0),
    ...customers.map((customer, nth) => inRegion(customer, 9 + nth)),
    ...customers.map(customer => onMap(customer, 7, '6 幢 1102 室')),
  ].map((one, index) => ({ ...one, id: index + 1 }))
})

/**
 * Anything but 2 counts as 1, so the lookup in required can't miss.
 */
export const typeOf = (value: unknown) => (number(value) === 2 ? 2 : 1)

export const addressesOf = (userId: number, type: number) =>
  addresses().filter(one => one.userId === userId && one.type === type)

const notServed = ['西藏自治区', '新疆维吾尔自治区']
const reach = 10

/** By post to most provinces; a shop's own people go some kilometres. */
export function delivers(shopId: unknown, to: Address) {
  // Shop ids from 201 line up with places from index 0, so shop 203 stands at places[2].
  const shop = places[number(shopId) - 201]
  // For a shop found in places, distance alone settles a map address, even if the shop is a
  // restaurant. Exactly 10 km is already too far.
  if (to.type === 2 && shop) return kilometres(shop, to) < reach
  const isRestaurant = shops().some(({ id, type }) => id === number(shopId) && type === shopTypes.restaurant)
  if (to.type === 1 || !isRestaurant) return !notServed.includes(to.province)
  const { lat, lon, deliveryKm } = restaurantOf(shopId)
  return kilometres({ latitude: lat, longitude: lon }, to) < deliveryKm
}

/** Where an order is sent. */
export const receiverOf = ({ type, name, phone, province, city, country, addr, addrDetail }: Address) => ({
  addrUser: name,
  addrPhone: phone,
  addr: `${type === 2 ? addr : province + city + country} ${addrDetail}`,
})

/**
 * Goes by list order without looking at def, and gives undefined when the user has no type 1
 * address.
 */
export const firstReceiver = (userId: number) => {
  const [first] = addressesOf(userId, 1)
  return first && receiverOf(first)
}
