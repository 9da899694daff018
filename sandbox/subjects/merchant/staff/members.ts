/** Who works at a restaurant or a supplier, in which role, and who may change that. */
import { assign } from '../../../../src/utils/assign'
import { codeAddress, webAddress } from '../../../codes'
import {
  type Call,
  type Controls,
  type Handlers,
  newId,
  number,
  page,
  Refusal,
  refuse,
  text,
} from '../../../core'
import {
  type Membership,
  mallOf,
  memberships,
  sellerOf,
  shopOf,
  shopTypes,
  staffOf,
} from '../../common/malls/shops'
import { orders } from '../../common/orders/ledger'
import { orderList } from '../../common/orders/shared'
import { type Account, accountIn, accounts, byPhone, signedIn } from '../../common/people/accounts'
import { passerBy, personOf } from '../../common/people/passersBy'

type Role = Membership['role']

/** By their codes. */
const grantable: Role[] = ['员工', '财务', '副店长']

/**
 * A role without an entry here, such as 员工 or 财务, may manage nobody. A 副店长 cannot manage another
 * 副店长.
 */
const below: Partial<Record<Role, Role[]>> = { 店长: [...grantable, '店长'], 副店长: ['员工', '财务'] }

const noRight = '您没有该操作的权限'

/** The caller's membership of a shop, which must be in one of `roles` where those are named. */
export function postAt(call: Call, shopId: unknown, roles?: Role[]) {
  // Membership is looked up by the caller's own account, so being staff of one shop gives no
  // access to another.
  const { id } = signedIn(call)
  const own = staffOf(number(shopId)).find(({ userId }) => userId === id) ?? refuse('您不是该店铺的员工')
  // Without `roles`, any post at the shop is enough.
  return !roles || roles.includes(own.role) ? own : refuse(noRight)
}

function checkRank(call: Call, shopId: number, role: Role) {
  // For a caller whose role has no entry in `below`, the optional call gives undefined, which
  // counts as a refusal.
  if (!below[postAt(call, shopId).role]?.includes(role)) refuse(noRight)
}

/**
 * Searches the staff of all shops, so callers have to check rights against the found member's own
 * shopId.
 */
const memberOf = (id: unknown) => memberships().find(one => one.id === number(id)) ?? refuse('该员工不存在')

/** The field of a user's record that names this shop. */
const fieldFor = (shopId: number) => (shopOf(shopId).type === shopTypes.supplier ? 'shopId1' : 'shopId')

/** The post that a form describes, if the caller may grant it. */
function granted(call: Call, shopId: number, self?: Membership) {
  // userType is an index into `grantable`: 1 gives 财务, while 3 finds nothing and is refused. 店长 is
  // not in the list and so cannot be granted.
  const role = grantable[number(call.params.userType)] ?? refuse('没有这种员工类型')
  checkRank(call, shopId, role)
  const realName = text(call.params.realName).trim()
  const userCode = text(call.params.userCode).trim()
  if (!realName || !userCode) refuse('请填写姓名和工号')
  // A work number is unique within one shop. `self` is left out of the comparison so that an edit
  // may keep its own number; a new hire has no `self` and is compared with everyone.
  if (staffOf(shopId).some(one => one !== self && one.userCode === userCode)) refuse('该工号已被使用')
  return { role, realName, userCode }
}

/**
 * An account holds at most one shop in each of its two fields. The field and the membership have
 * to be written together, as dismiss() undoes both.
 */
function hire(account: Account, shopId: number, post: Omit<Membership, 'id' | 'userId' | 'shopId'>) {
  const present = account[fieldFor(shopId)]
  if (present) refuse(present === shopId ? '该用户已是本店员工' : '该用户已在其他店铺任职')
  account[fieldFor(shopId)] = shopId
  memberships().push({ id: newId(), userId: account.id, shopId, ...post })
}

/**
 * Needs the very object held in memberships(), because indexOf compares by identity.
 */
function dismiss(member: Membership) {
  memberships().splice(memberships().indexOf(member), 1)
  const account = accounts().find(({ id }) => id === member.userId)
  // Staff added by hireStaff get no account field set and may have no account at all, hence the
  // check.
  if (account) account[fieldFor(member.shopId)] = ''
}

/**
 * Staff added by hireStaff have no realName, so their nickname stands in for it.
 */
function memberView({ id, userId, userCode, role, realName }: Membership) {
  const { nickName, headImg, phone } = personOf(userId)
  return { id, headImg, phone, userCode, realName: realName ?? nickName, userTypeName: role }
}

/**
 * Makes one handler for each side: `side` names the account field from which the caller's shop is
 * read.
 */
const profileOn = (side: 'shopId' | 'shopId1') => (call: Call) => {
  const own = postAt(call, signedIn(call)[side])
  // id is kept out of the profile, and headImg leaves under the name headImgUrl.
  const { id, headImg, ...member } = memberView(own)
  const { name, marketId, mainGoods } = shopOf(own.shopId)
  return {
    ...member,
    headImgUrl: headImg,
    mainGoods,
    shop: name,
    market: mallOf(marketId).name,
    addr: sellerOf(own.shopId).shopAddr,
    qrUrl: codeAddress('qr', webAddress(`/pages/index/main?superId=${own.userId}&roleId=3`)),
  }
}

export const handlers: Handlers = {
  '/user/getShopUserInfo.json': profileOn('shopId'),
  '/user/getShopUserInfo1.json': profileOn('shopId1'),
  '/user/getShopUserList.json'(call) {
    const own = postAt(call, call.params.shopId ?? call.params.shopId1)
    const words = text(call.params.searchKeyWord)
    // The caller is taken out of the list here, since the answer carries them separately as
    // `user`.
    const found = staffOf(own.shopId)
      .filter(one => one !== own)
      .map(memberView)
      .filter(({ realName, phone }) => realName.includes(words) || phone?.includes(words))
    const data = { user: memberView(own), list: page(found, call.params).dataList }
    // Only a search without hits is refused, and the refusal still carries the caller's record. A
    // shop with no other staff gets an ordinary answer.
    if (words && !found.length) throw new Refusal('没有找到该员工', 201, { ...data, list: null })
    return data
  },
  '/user/addShopUser.json'(call) {
    const shopId = number(call.params.shopId)
    // Rights and form are checked before the account is looked up, and hire() writes last, so a
    // refusal changes nothing.
    const post = granted(call, shopId)
    hire(byPhone(call.params.phone) ?? refuse('该手机号还没有登录并绑定'), shopId, post)
  },
  '/user/updateShopUser.json'(call) {
    const member = memberOf(call.params.id)
    // Two ranks count: the member's present role here and the new one in granted(). A 副店长 who
    // tries to promote an 员工 with userType 2 passes the first and fails the second.
    checkRank(call, member.shopId, member.role)
    assign(member, granted(call, member.shopId, member))
  },
  '/user/delShopUser.json'(call) {
    const member = memberOf(call.params.id)
    // Leaving a shop oneself needs no rank; removing somebody else does.
    if (member.userId !== signedIn(call).id) checkRank(call, member.shopId, member.role)
    dismiss(member)
  },
  '/order/getMyHxFoodOrderList.json'(call) {
    const { id, shopId, shopId1 } = signedIn(call)
    // Orders of a shop that the user has since left drop out, even though servedBy still names
    // them.
    const served = orders().filter(order => order.servedBy === id && [shopId, shopId1].includes(order.shopId))
    return orderList(served, call.params, 'seller')
  },
}

export const panelTitle = '店员'

export const controls: Controls = {
  hireStaff: {
    label: '招一批员工',
    about: '店铺来了一批新员工',
    example: { shopId: 201, count: 12 },
    run({ params }) {
      // Each push lengthens memberships(), so passerBy() gets a new number every turn. A count of
      // 0 adds nobody.
      for (let left = number(params.count); left > 0; left--) {
        const userId = passerBy(memberships().length)
        const shopId = shopOf(params.shopId).id
        memberships().push({ id: newId(), userId, shopId, role: '员工', userCode: `B${userId}` })
      }
    },
  },
  changeRole: {
    label: '改员工类型',
    about: '别人改了这位员工的类型（员工、财务、副店长）；不填类型则将其移出店铺',
    example: { phone: '13800000012', shopId: 201, role: '财务' },
    run({ params }) {
      const { id } = accountIn(params)
      // Someone who is not on this shop's staff yields no id, which leaves the refusal to
      // memberOf().
      const member = memberOf(staffOf(number(params.shopId)).find(({ userId }) => userId === id)?.id)
      const role = grantable.find(name => name === params.role)
      // Written directly, without checkRank(), because the change stands for somebody else's act.
      if (role) member.role = role
      else dismiss(member)
    },
  },
}
