/*
 * Changes the signed-in user's own account in place: profile fields, phone and password. Each
 * handler runs its checks before it writes, so a refused request leaves the account as it was.
 */
import { assign } from '../../../../src/utils/assign'
import { type Handlers, refuse, text } from '../../../core'
import { checkCode, checkPhoneIsFree, signedIn } from './accounts'

const editable = [
  'nickName',
  'headImg',
  'phone',
  'taste',
  'interest',
  'educational',
  'marriage',
  'profession',
  'incomer',
  'bear',
]

export const handlers: Handlers = {
  '/user/updateUserInfo.json'(call) {
    const user = signedIn(call)
    const changes: Record<string, string> = {}
    // Fields outside the list are dropped, so id and pwd can't be set from here.
    for (const [field, value] of Object.entries(call.params))
      if (editable.includes(field)) changes[field] = text(value)
    checkPhoneIsFree(user, changes.phone)
    assign(user, changes)
  },
  '/user/bindUserPhone.json'(call) {
    const user = signedIn(call)
    const phone = text(call.params.phone)
    checkPhoneIsFree(user, phone)
    checkCode(phone, call.params.checkCode)
    user.phone = phone
  },
  '/user/updatePwd.json'(call) {
    const user = signedIn(call)
    const { oldPwd, pwd, newPwd, verCode } = call.params
    if (text(oldPwd) !== user.pwd) refuse('旧密码错误')
    if (!text(pwd) || pwd !== newPwd) refuse('密码前后不一致')
    // The code must belong to the phone already on the account, not to one sent along.
    checkCode(user.phone, verCode)
    user.pwd = text(pwd)
  },
}
