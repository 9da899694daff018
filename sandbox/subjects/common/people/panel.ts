/*
 * Shows the sandbox's accounts in a table, each with its outlet and shop posts, and the text
 * message codes sent so far. Both entries are functions, so they read the lists afresh on each
 * call.
 */
import type { Panel } from '../../../core'
import { note, table } from '../../../markup'
import { outlets } from '../../outlet/account/outlets'
import { memberships, shopOf } from '../malls/shops'
import { accounts, codes, demoPassword } from './accounts'

const people = () =>
  accounts().map(({ phone, nickName, marketId, id: userId }) => {
    // An account without a matching outlet keeps its row, with the three outlet cells undefined.
    const outlet = outlets().find(({ id }) => id === marketId)
    const posts = memberships().flatMap(one =>
      one.userId === userId ? shopOf(one.shopId).name + one.role : [],
    )
    return [userId, phone, nickName, outlet?.shopName, outlet?.type, outlet?.policyFlag, posts.join('、')]
  })

export const panelTitle = '用户'

export const panel: Panel = {
  账号: () =>
    note(`密码都是 ${demoPassword}`) +
    table(['userId', '手机号', '昵称', '门店', 'type', 'policyFlag', '任职'], people()),
  短信验证码: () =>
    codes().size ? table(['手机号', '验证码'], [...codes()]) : note('还没有发送过，发送后刷新本页。'),
}
