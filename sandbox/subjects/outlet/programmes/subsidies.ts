/*
 * Handles subsidies from application to payment: it shows a user the kinds on offer, takes
 * applications, and lets a reviewer decide them. Handlers, control and panel share one list of
 * applications, in which amounts are held in fen and turned into yuan on the way out. Money
 * reaches the subsidy purse only through the review control, and the replenishment page then reads
 * that purse's movements rather than the applications.
 */
import {
  type Controls,
  fen,
  type Handlers,
  moment,
  newId,
  number,
  type Panel,
  part,
  refuse,
  sum,
  text,
  yuan,
} from '../../../core'
import { table } from '../../../markup'
import { signedIn } from '../../common/people/accounts'
import { move, movementsOf } from '../../common/people/wallet'
import { typedAmount } from '../balances/pots'
import {
  type Application,
  applicants,
  countIn,
  decide,
  isGranted,
  kindOfUser,
  outletKinds,
  ownOf,
  pageOf,
  photos,
  stateNames,
} from './applications'

const renovation = 2
const staff = 3
/** Comes with a dealer's goods, and is not applied for. */
const withGoods = 4

const kinds = [
  { type: 1, typeName: '房租补贴', totalPrice: 3000 },
  { type: renovation, typeName: '装修补贴', totalPrice: 60000 },
  { type: staff, typeName: '人员补贴', totalPrice: 2 },
  { type: withGoods, typeName: '随货补贴', totalPrice: 8 },
]

/**
 * Paid for each person when a staff subsidy is applied for by headcount, in fen.
 */
const wage = fen(4000)

/**
 * Converts the type first, so that text from a request and a number from a stored row find the
 * same kind.
 */
const kindOf = (type: unknown) => kinds.find(one => one.type === number(type)) ?? refuse('没有这种补贴')

/**
 * Compares two booleans: a dealer gets only the subsidy that comes with goods, and other outlets
 * get the kinds apart from it.
 */
const kindsFor = (user: { marketId: unknown }) =>
  kinds.filter(({ type }) => (type === withGoods) === (kindOfUser(user) === outletKinds.dealer))

interface Subsidy extends Application {
  /** In fen. */
  amount: number
  documentation: string
  invoice: string
}

/**
 * Amounts here are in yuan and become fen when the rows are built. Position sets the id: for user
 * 101 the first row gets 10100 + 7 - 0 = 10107 and the last 10101. Rows of kinds that the user
 * cannot have are dropped after numbering, so ids may start late or have gaps.
 */
const seeded: [type: number, state: Application['state'], amount: number][] = [
  [1, 'approved', 3000],
  [1, 'refused', 4500],
  [1, 'approved', 9000],
  [renovation, 'waiting', 18000],
  [renovation, 'approved', 18000],
  [staff, 'approved', 16000],
  [withGoods, 'approved', 26800],
]

/** The newest comes first. */
export const applications = part(() =>
  applicants().flatMap(user =>
    seeded
      .map(
        ([type, state, amount], nth): Subsidy => ({
          id: user.id * 100 + seeded.length - nth,
          userId: user.id,
          type,
          state,
          amount: fen(amount),
          documentation: type === renovation ? photos('banners', 3, nth).join() : '',
          invoice: photos('receipts', 1 + (nth % 2), nth + 1).join(),
        }),
      )
      .filter(({ type }) => kindsFor(user).includes(kindOf(type))),
  ),
)

/**
 * Takes out state and userId, so the app gets the state's name and not the state itself.
 */
const view = ({ state, userId, amount, ...row }: Subsidy) => ({
  ...row,
  typeName: kindOf(row.type).typeName,
  statusName: stateNames[state],
  amount: yuan(amount),
})

export const handlers: Handlers = {
  '/subsidyApplication/selectSubsidyApplication.json'(call) {
    const user = signedIn(call)
    // Only granted applications count as arrived. For the seeded rent rows that is 3000 + 9000 =
    // 12,000 yuan, without the refused 4500.
    const list = kindsFor(user).map(({ type, ...kind }) => ({
      ...kind,
      type: String(type),
      arrivedAmount: yuan(sum(ownOf(applications(), user.id, type).filter(isGranted), one => one.amount)),
    }))
    // One application of whatever kind or state is enough to show the list; a user without one
    // gets an empty list.
    const applied = applications().some(({ userId }) => userId === user.id)
    return { list: applied ? list : [] }
  },
  '/subsidyApplication/list.json': call => ({
    page: pageOf(ownOf(applications(), signedIn(call).id, call.params.type).map(view), call),
  }),
  '/subsidyApplication/addSubsidy.json'(call) {
    const user = signedIn(call)
    const { params } = call
    const kind = kindOf(params.type)
    const { type } = kind
    // The first test is needed for dealers, whose own kinds include the one with goods. Together
    // the two tests leave a dealer nothing to apply for.
    if (type === withGoods || !kindsFor(user).includes(kind)) refuse('本门店不能申请这种补贴')
    // A headcount takes precedence over a typed amount, but only for staff: 3 people make 3 * 4000
    // = 12,000 yuan, held as fen.
    const amount =
      type === staff && text(params.numberOfPeople)
        ? countIn(params.numberOfPeople, '请输入正确的人数') * wage
        : typedAmount(params.amount)
    const documentation = text(params.documentation)
    if (type === renovation && !documentation) refuse('请上传装修照片')
    const invoice = text(params.invoice) || refuse('请上传发票')
    // Put in front to keep the newest first, the order in which a review without an id is said to
    // pick.
    applications().unshift({
      id: newId(),
      userId: user.id,
      type,
      state: 'waiting',
      amount,
      documentation,
      invoice,
    })
  },
  '/market/goodsReplenishmentPage.json'(call) {
    // The balance field carries the amount of the single movement, not what is left in the purse.
    const rows = movementsOf(signedIn(call).id, 'subsidy').map(
      ({ createTime, amount, typeName, orderNum }) => ({
        createTime: moment(createTime),
        typeName,
        balance: yuan(amount),
        oddNumbers: orderNum,
      }),
    )
    return { page: pageOf(rows, call) }
  },
}

export const controls: Controls = {
  reviewSubsidy: {
    label: '审核补贴',
    about: '审核补贴申请，通过即计入补贴金；不填编号取最新一条，不勾“通过”即拒绝',
    example: { id: '', approve: true },
    run(call) {
      // The decision comes before the payment, so a call that fails in decide moves no money. A
      // refusal changes the application alone.
      const decided = decide(applications(), call)
      if (isGranted(decided)) move(decided.userId, 'subsidy', decided.amount, kindOf(decided.type).typeName)
      return view(decided)
    },
  },
}

export const panel: Panel = {
  待审核的补贴: () =>
    table(
      ['id', '用户', '类型', '金额'],
      applications()
        .filter(({ state }) => state === 'waiting')
        .map(({ id, userId, type, amount }) => [id, userId, kindOf(type).typeName, yuan(amount)]),
    ),
}
