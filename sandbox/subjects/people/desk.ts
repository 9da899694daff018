/*
 * Builds the desk's view of users from the live accounts, outlets, memberships and codes. The
 * sections are functions, so each reads the state of the moment it is called.
 */
import type { Desk } from '../../core'
import { note, table } from '../../markup'
import { memberships, shopOf } from '../mall/shops'
import { outlets } from '../outlet/outlets'
import { accounts, codes, demoPassword } from './accounts'

const people = () =>
  accounts().map(({ phone, nickName, marketId, id: userId }) => {
    const outlet = outlets().find(({ id }) => id === marketId)
    // A user may hold posts in several shops; the empty array drops the memberships of others.
    const posts = memberships().flatMap(one =>
      one.userId === userId ? shopOf(one.shopId).name + one.role : [],
    )
    return [userId, phone, nickName, outlet?.shopName, outlet?.type, outlet?.policyFlag, posts.join('、')]
  })

export const deskTitle = '用户'

export const desk: Desk = {
  账号: () =>
    note(`密码都是 ${demoPassword}`) +
    table(['userId', '手机号', '昵称', '门店', 'type', 'policyFlag', '任职'], people()),
  短信验证码: () =>
    codes().size ? table(['手机号', '验证码'], [...codes()]) : note('还没有发送过，发送后刷新本页。'),
}
