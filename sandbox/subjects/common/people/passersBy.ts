/** The many who buy but have no account to sign in with. */
import { text } from '../../../core'
import { places } from '../world/places'
import { accounts } from './accounts'

const surnames = '王李张刘陈杨赵黄周吴徐孙马'
const names = ['雨桐', '浩然', '子衿', '嘉树', '若溪', '明远', '安琪']

/** The user id of one of them. */
export const passerBy = (nth: number) => 2000 + nth

/** Anybody who has ordered, as a shop sees them. */
export function personOf(userId: number) {
  const account = accounts().find(({ id }) => id === userId)
  if (account)
    return { nickName: account.nickName, headImg: account.headImg, phone: account.phone || undefined }
  return {
    nickName: surnames.charAt(userId % surnames.length) + names[userId % names.length],
    headImg: `/oss/static/people/${userId}.png`,
    phone: `1390000${String(userId).slice(-4)}`,
  }
}

/** Where a seeded order is sent. */
export function homeOf(userId: number) {
  const { nickName, phone } = personOf(userId)
  const addr = `浙江省${places[7 + (userId % 12)]?.address}`
  return { addrUser: nickName, addrPhone: text(phone), addr }
}
