/*
 * Draws the opening chapter: fixed doors into the app, a short walk-through, a tile per account
 * and the SMS codes sent so far. Each tile links through `openAs`, which carries who signs in and
 * where to go. Accounts and codes are read at each call of `start` and sit in `data-live` parts,
 * so the browser script can renew them.
 */
import { note, openAs, safe, table } from '../markup'
import { memberships, shopOf } from '../subjects/common/malls/shops'
import { type Account, accounts, codes, demoPassword, demoPhone } from '../subjects/common/people/accounts'
import { outlets } from '../subjects/outlet/account/outlets'

export const mallHome = '/pages/index/main'
const shopHome = '/pages/index/workbench'
const merchantHome = '/subShopPages/pages/login/login'

const door = (href: string, name: string, words: string, detail = '') =>
  `<a class="tile" href="${safe(href)}" target="app"><b>${safe(name)}</b><span>${safe(detail)}</span><small>${safe(words)}</small></a>`

function person({ id: userId, phone, nickName, marketId }: Account) {
  const outlet = outlets().find(({ id }) => id === marketId)
  // Returning an empty list drops the memberships of others, so `posts` holds only this person's
  // shop names with their roles.
  const posts = memberships().flatMap(one =>
    one.userId === userId ? shopOf(one.shopId).name + one.role : [],
  )
  // An outlet wins over shop posts: someone with both lands on the workbench, though both are
  // named in `roles`. With neither, the person is a customer and lands in the mall.
  const home = outlet ? shopHome : posts.length ? merchantHome : mallHome
  const roles = [...(outlet ? [outlet.shopName] : []), ...posts].join('、') || '顾客'
  // Goes by `userId` and not by phone, because an account may have no phone.
  return door(openAs({ userId }, home), nickName, roles, phone || '未绑定手机')
}

/**
 * Built once when the module loads, unlike the account tiles, so nothing here may depend on the
 * changing world.
 */
const doors = [
  door(openAs({ phone: demoPhone }, shopHome), '门店端', '进货、扫码出入库、看数据'),
  door(openAs({ phone: '13800000021' }, mallHome), '商城', '购物、点餐、看电影'),
  door(openAs({ phone: demoPhone }, merchantHome), '商户端', '接单、核销、提现'),
  door(openAs({}, mallHome), '游客', '不登录，先逛逛'),
]

/**
 * `codes()` yields pairs of phone and code, which serve as table rows as they are.
 */
const smsCodes = () => (codes().size ? table(['手机号', '验证码'], [...codes()]) : note('还没有发送过。'))

/** The first chapter: what this is, and as whom to open the app. */
export const start = () => `<h2>从这里开始</h2>
<p class="lead">沙盒是随应用一起运行的小后台：门店、商场、商品和订单都是虚构的，不会产生真实扣款，重启即复原。
在应用里扮演用户，在这里扮演另一方：发货、审核、让网络出错。每一章都列出了它的全部页面，点开即带着示例数据。</p>
<div class="tiles doors">${doors.join('')}</div>
<h3>试一试</h3><ol>
<li>打开门店端，在“下单”里选一箱酒并提交，再在这里按<a href="#shipOrder">发货</a>。
回到应用的“首页”，按住鼠标往下拉，“已发货”就多了一单，点开它确认收货。</li>
<li>在“管理”里新增入库并扫码。没有相机时，点扫码画面上的“选择或粘贴测试码”。</li>
<li>在这里<a href="#nextCall">让下一次请求出错</a>，看看应用怎么说。</li></ol>
<h3>以这个人的身份打开应用</h3>${note(`也可以自己登录，密码都是 ${demoPassword}。`)}
<div class="tiles" id="people" data-live>${accounts().map(person).join('')}</div>
<h3>短信验证码</h3><div id="sms" data-live>${smsCodes()}</div>`
