import { createHash } from 'node:crypto'
import type { UserInfo } from '../../../../src/backend/records/common/accounts'
import { keptDigits } from '../../../../src/session/password'
import { assign } from '../../../../src/utils/assign'
import { isMobileNumber } from '../../../../src/utils/phones'
import {
  type Call,
  type Controls,
  type Handlers,
  newId,
  now,
  number,
  part,
  refuse,
  text,
} from '../../../core'

export interface Account {
  id: number
  /** Empty until one is bound. */
  phone: string
  nickName: string
  headImg: string
  /** Digest of the password, empty when none was set. */
  pwd: string
  openId: string
  roleId: number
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
/** The mall's best customer, who has orders of every kind. */
export const customerPhone = '13800000021'
export const demoPassword = 'orvessa'

const newAccount = (id: number, phone: string, nickName: string): Account => ({
  id,
  phone,
  nickName,
  headImg: '',
  pwd: '',
  openId: `open-${id}`,
  roleId: 1,
  marketId: '',
  shopId: '',
  shopId1: '',
})

type Roles = Partial<Pick<Account, 'marketId' | 'shopId' | 'shopId1'>>

const outlet = (marketId: number) => ({ marketId, shopId: 200 + marketId })

/** One user for each kind of outlet, the first with every role; then a mall's merchants, then customers. */
const people: [id: number, phone: string, nickName: string, roles?: Roles][] = [
  [101, demoPhone, '林晓棠', { ...outlet(1), shopId1: 401 }],
  [102, '13800000002', '周启航', outlet(2)],
  [103, '13800000003', '陈思远', outlet(3)],
  [104, '13800000004', '许念', outlet(4)],
  [105, '13800000005', '何一鸣', outlet(5)],
  [106, '13800000006', '苏婉清', outlet(6)],
  [107, '13800000007', '郭子墨', outlet(7)],
  [111, '13800000011', '顾清和', { shopId: 201, shopId1: 401 }],
  [112, '13800000012', '唐小满', { shopId: 201, shopId1: 401 }],
  [113, '13800000013', '陆听雨', { shopId: 301 }],
  [114, '13800000014', '田禾', { shopId1: 402 }],
  [121, '13800000021', '叶知秋'],
  [122, '13800000022', '方以南'],
  [123, '', '路过的风'],
]

export const accounts = part(() =>
  people.map(
    ([id, phone, nickName, roles]): Account => ({
      ...newAccount(id, phone, nickName),
      pwd: phone && digest(demoPassword),
      headImg: `/oss/static/people/${id - 100}.png`,
      ...roles,
    }),
  ),
)

const describers: ((account: Account) => UserInfo)[] = []

/** Called once by a subject that keeps fields of the user's record. */
export const describeUsers = (describe: (typeof describers)[number]) => describers.push(describe)

const userRecord = (account: Account, accessToken: string) =>
  describers.reduce<UserInfo>((user, describe) => assign(user, describe(account)), {
    ...account,
    accessToken,
    phone: account.phone || undefined,
  })

const sessions = part(() => new Map<string, number>())
/** The code last sent to each phone. */
export const codes = part(() => new Map<string, string>())

export const byPhone = (phone: unknown) =>
  accounts().find(account => account.phone && account.phone === text(phone))

export function checkPhoneIsFree(user: Account, phone: unknown) {
  const owner = byPhone(phone)
  if (owner && owner !== user) refuse('该手机号已被其他账号使用')
}

/** Whom a control means: by `userId`, by `phone`, or else the first user. */
export const accountIn = ({ userId, phone = demoPhone }: Call['params']) =>
  (userId ? accounts().find(({ id }) => id === number(userId)) : byPhone(phone)) ?? refuse('没有这个账号')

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
  return { token, user: userRecord(account, token), openId: account.openId, id: account.id }
}

/** Uses up the code that was sent to the phone. */
export function checkCode(phone: string, code: unknown) {
  if (!text(code) || codes().get(phone) !== text(code)) refuse('验证码错误')
  codes().delete(phone)
}

function newcomer(phone: string) {
  const account = newAccount(newId(), phone, `用户${phone.slice(-4)}`)
  accounts().push(account)
  return account
}

export const handlers: Handlers = {
  '/checkcode/sendCheckCode.json'({ params }) {
    const phone = text(params.phone)
    if (!isMobileNumber(phone)) refuse('手机号格式不正确')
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
  /** The shop's sign-in sends a digest; the merchant entry sends the password as it was typed. */
  '/user/login.json'({ params }) {
    const account = byPhone(params.loginName)
    const pwd = text(params.pwd)
    if (!account?.pwd || ![pwd, digest(pwd)].includes(account.pwd)) refuse('账号或密码错误')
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
    return { user: userRecord(user, text(call.params.token)), openId: user.openId, id: user.id }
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

export const panelTitle = '用户'

export const controls: Controls = {
  signIn: {
    label: '开一个会话',
    about: '不用密码，为这个手机号（或 userId）开一个会话',
    example: { phone: demoPhone },
    run: ({ params }) => open(accountIn(params)),
  },
  smsCode: {
    label: '查看验证码',
    about: '查看最近发给这个手机号的验证码',
    example: { phone: demoPhone },
    run: ({ params }) => ({ code: codes().get(text(params.phone)) ?? '' }),
  },
  expireSession: {
    label: '让登录过期',
    about: '让这个手机号的登录过期；不填则让所有人过期',
    example: { phone: demoPhone },
    run({ params }) {
      const account = params.phone ? accountIn(params) : undefined
      for (const [token, id] of sessions()) if (!account || account.id === id) sessions().delete(token)
    },
  },
}
