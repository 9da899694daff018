import type { Plain } from '../basics'

/** How users describe themselves. `taste` and `interest` join several values with ",", and "null" means none. */
export interface ProfileTags {
  taste?: string
  interest?: string
  incomer?: string
  profession?: string
  educational?: string
  marriage?: string
  bear?: string
}

/** The signed-in user, as the server sends the record. */
export interface UserInfo extends ProfileTags {
  id?: number
  phone?: string
  openId?: string
  nickName?: string
  headImg?: string
  qrCode?: string
  /** Not empty when the user has set a password. */
  pwd?: string
  accessToken?: string
  roleId?: number
  jifen?: number
  /** 1 where the user may keep appraisal records. */
  uniqueItemPermission?: number
  /** The pictures of the codes with which the user invites sharers, and customers. */
  extCode1?: string
  extCode2?: string
  /** How many sharers the user has invited, and may invite. */
  fxeredNum?: number
  fxerNum?: number
  /** The outlet or mall that the user runs. */
  marketId?: number | string
  shopId?: number | string
  /** The user's supplier shop. */
  shopId1?: number | string
}

export interface SignIn {
  token: string
  user: UserInfo
  openId?: string
  id?: number
  session_key?: string
  newUser?: boolean
}

/** Who shared the page that the user came from, and the role that the link carries. */
export interface ShareParams {
  superId: string
  roleId: string
}

/** What a sign-in tells of the phone. */
interface Device {
  openId?: string | null
  type?: string
  deviceType?: number
  version?: string
}

declare module '../../calls' {
  interface Calls {
    '/checkcode/sendCheckCode.json': { asks: { phone: string } }
    '/checkcode/checkCode.json': { asks: { phone: string; code?: string; checkCode?: string } }
    '/user/phoneLogin.json': { asks: Device & { phone: string; checkCode: string }; answers: SignIn }
    '/user/login.json': { asks: Device & { loginName: string; pwd: string }; answers: SignIn }
    '/user/wechatLogin.json': {
      asks: Partial<ShareParams> & { code: string; phone?: string; from?: string }
      answers: SignIn
    }
    '/user/getWxUserPhone.json': { asks: { code: string }; answers: { Phone?: string } }
    '/user/getUserInfo.json': { answers: { user: UserInfo; openId?: string; id?: number } }
    '/user/updateUserInfo.json': { asks: Pick<UserInfo, 'nickName' | 'headImg' | 'phone'> & ProfileTags }
    '/user/updatePwd.json': {
      asks: { phone?: string; oldPwd?: string; pwd: string; newPwd: string; verCode: string }
    }
    '/user/bindUserPhone.json': { asks: { phone: string; checkCode: string } }
    '/user/logout.json': Plain
    '/user/cancelAccount.json': { asks: { verCode: string } }
  }
}
