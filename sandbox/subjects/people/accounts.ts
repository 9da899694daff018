import { createHash } from 'node:crypto'
import { keptDigits } from '../../../src/session/password'
import { type Call, type Controls, type Handlers, newId, now, part, refuse, text } from '../../core'

export interface Account {
  id: number
  phone: string
  nickName: string
  headImg: string
  /** Digest of the password, empty when none was set. */
  pwd: string
  openId: string
  roleId: number
  jifen: number
  marketId: number | ''
  shopId: number | ''
  shopId1: number | ''
}

/** The digits of the digest that the app sends in place of a password. */
export const digest = (password: string) =>
  createHash('md5')
    .update(password)
    .digest('hex')
    .slice(...keptDigits)

export const demoPhone = '13800000001'
export const demoPassword = 'orvessa'

/** One shop user for each kind of outlet; `marketId` names the outlet. */
const people: [phone: string, nickName: string, marketId: number][] = [
  [demoPhone, '林晓棠', 1],
  ['13800000002', '周启航', 2],
  ['13800000003', '陈思远', 3],
  ['13800000004', '许念', 4],
  ['13800000005', '何一鸣', 5],
  ['13800000006', '苏婉清', 6],
  ['13800000007', '郭子墨', 7],
]

export const accounts = part(() =>
  people.map(
    ([phone, nickName, marketId], index): Account => ({
      id: 101 + index,
      phone,
      nickName,
      headImg: `/oss/static/people/${index + 1}.png`,
      pwd: digest(demoPassword),
      openId: `open-${101 + index}`,
      roleId: 1,
      jifen: 1200,
      marketId,
      shopId: 200 + marketId,
      shopId1: '',
    }),
  ),
)

const sessions = part(() => new Map<string, number>())
/** The code last sent to each phone. */
export const codes = part(() => new Map<string, string>())

export const byPhone = (phone: unknown) => accounts().find(account => account.phone === text(phone))

/** The account that a call is made for, where guests may call as well. */
export function visitor({ params }: Call) {
  const id = sessions().get(text(params.token))
  return accounts().find(account => account.id === id)
}

/** The account that a call is made for; a call without a live session is answered with 401. */
export const signedIn = (call: Call) => visitor(call) ?? refuse('登录已过期，请重新登录', 401)

function open(account: Account) {
  const token = `${account.id}-${now().getTime().toString(36)}-${sessions().size}`
  sessions().set(token, account.id)
  return { token, user: account, openId: account.openId, id: account.id }
}

/** Uses up the code that was sent to the phone. */
export function checkCode(phone: string, code: unknown) {
  if (!text(code) || codes().get(phone) !== text(code)) refuse('验证码错误')
  codes().delete(phone)
}

function newcomer(phone: string): Account {
  const account: Account = {
    ...{ id: newId(), phone, nickName: `用户${phone.slice(-4)}`, headImg: '', pwd: '', openId: '' },
    ...{ roleId: 1, jifen: 0, marketId: '', shopId: '', shopId1: '' },
  }
  accounts().push(account)
  return account
}

export const handlers: Handlers = {
  '/checkcode/sendCheckCode.json'({ params }) {
    const phone = text(params.phone)
    if (!/^1\d{10}$/.test(phone)) refuse('手机号格式不正确')
    const code = String(1000 + Math.floor(Math.random() * 9000))
    codes().set(phone, code)
    if (!process.env.VITEST) console.log(`短信验证码 ${phone}：${code}`)
  },
  '/checkcode/checkCode.json'({ params }) {
    checkCode(text(params.phone), params.code ?? params.checkCode)
  },
  '/user/phoneLogin.json'({ params }) {
    const phone = text(params.phone)
    checkCode(phone, params.checkCode)
    return open(byPhone(phone) ?? newcomer(phone))
  },
  '/user/login.json'({ params }) {
    const account = byPhone(params.loginName)
    if (!account?.pwd || account.pwd !== text(params.pwd)) refuse('账号或密码错误')
    return open(account)
  },
  /** The login code of a phone's host is taken for the open id that it stands for. */
  '/user/wechatLogin.json'({ params }) {
    const account = accounts().find(({ openId }) => openId === text(params.code))
    return { ...open(account ?? refuse('登录失败')), session_key: 'session' }
  },
  /** The code of a granted phone number is taken for the number itself. */
  '/user/getWxUserPhone.json': ({ params }) => ({ Phone: text(params.code) }),
  '/user/getUserInfo.json'(call) {
    const user = signedIn(call)
    return { user, openId: user.openId, id: user.id }
  },
  '/user/logout.json'(call) {
    signedIn(call)
    sessions().delete(text(call.params.token))
  },
  '/user/cancelAccount.json'(call) {
    const account = signedIn(call)
    checkCode(account.phone, call.params.verCode)
    accounts().splice(accounts().indexOf(account), 1)
    sessions().delete(text(call.params.token))
  },
}

export const controls: Controls = {
  signIn: {
    about: '不用密码，为这个手机号开一个会话',
    example: { phone: demoPhone },
    run: ({ params }) => open(byPhone(params.phone) ?? refuse('没有这个账号')),
  },
  smsCode: {
    about: '查看最近发给这个手机号的验证码',
    example: { phone: demoPhone },
    run: ({ params }) => ({ code: codes().get(text(params.phone)) ?? '' }),
  },
  expireSession: {
    about: '让这个手机号的登录过期；不填则让所有人过期',
    example: { phone: demoPhone },
    run({ params }) {
      const account = byPhone(params.phone)
      for (const [token, id] of sessions()) if (!account || account.id === id) sessions().delete(token)
    },
  },
}
