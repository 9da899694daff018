/*
 * Keeps one bank account for each user, in a map keyed by user id. Adding and changing run the
 * same checks on the fields but take the holder's name from different places: the request the
 * first time, the stored account afterwards. Withdrawals read the same map.
 */
import type { BankCard } from '../../../../src/backend/records/member/distribution'
import { isMobileNumber } from '../../../../src/utils/phones'
import { type Call, type Handlers, part, refuse, text } from '../../../core'
import { customerPhone, signedIn } from '../../common/people/accounts'

const seeded: BankCard = {
  bankName: '江湾银行湖滨支行',
  bankNo: '6200000000000000121',
  name: '叶知秋',
  phone: customerPhone,
  cardNo: '330100199001010021',
}

export const bankAccounts = part(() => new Map([[121, seeded]]))

function cardIn(params: Call['params'], name: string): BankCard {
  const card = {
    bankName: text(params.bankName),
    bankNo: text(params.bankNo),
    name,
    phone: text(params.phone),
    cardNo: text(params.cardNo),
  }
  if (!card.bankName.trim() || !name.trim()) refuse('请填写开户银行和开户人姓名')
  if (!/^\d{16,19}$/.test(card.bankNo)) refuse('银行卡号不正确')
  if (!isMobileNumber(card.phone)) refuse('手机号格式不正确')
  // Seventeen digits, then a digit or an X; the `i` flag lets a small x through as well.
  if (!/^\d{17}[\dX]$/i.test(card.cardNo)) refuse('身份证号不正确')
  return card
}

export const handlers: Handlers = {
  '/retail/getUserAccount.json': call => ({ userAccount: bankAccounts().get(signedIn(call).id) ?? null }),
  '/retail/addUserAccount.json'(call) {
    const { id } = signedIn(call)
    if (bankAccounts().has(id)) refuse('已经设置过银行账号')
    // `cardIn` finishes before `set` runs, so a refused field leaves nothing stored.
    bankAccounts().set(id, cardIn(call.params, text(call.params.name)))
  },
  '/retail/updateUserAccount.json'(call) {
    const { id } = signedIn(call)
    // The name comes from the stored account, so one sent with the request has no effect.
    const { name } = bankAccounts().get(id) ?? refuse('还没有设置银行账号')
    bankAccounts().set(id, cardIn(call.params, name))
  },
}
