/*
 * Runs the two kinds of marketing support, trips and tastings, from application through review to
 * proof that a tasting took place. One list of applications is shared by the handlers, controls
 * and panel, and quotas are worked out from it on demand instead of being stored. A tasting goes
 * from waiting to approved by review, to toVerify once it has been held, and to verified when the
 * shop uploads its photos; a trip has no step here after review.
 */
import {
  at,
  type Controls,
  chosenIn,
  day,
  daysAgo,
  type Handlers,
  newId,
  number,
  type Panel,
  part,
  refuse,
  sum,
  text,
} from '../../../core'
import { table } from '../../../markup'
import { signedIn } from '../../common/people/accounts'
import { dictionary } from '../../common/world/dictionaries'
import { places } from '../../common/world/places'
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

const trip = 1
const tasting = 2

/** `worth` is what the chain pays for a person or a table, in yuan. */
const programmes = [
  {
    type: trip,
    typeName: '红色旅行',
    quota: 2,
    totalQuota: 4,
    worth: 3000,
    dictCode: 'marketing_support_place',
  },
  {
    type: tasting,
    typeName: '品鉴会',
    quota: 8,
    totalQuota: 12,
    worth: 2000,
    dictCode: 'marketing_support_product',
  },
]

const programmeOf = (type: unknown) =>
  programmes.find(one => one.type === number(type)) ?? refuse('没有这种营销支持')

interface Support extends Application {
  /**
   * People for a trip, tables for a tasting. The quota is counted in the same unit.
   */
  numberOfPeople: number
  /**
   * The text of the chosen dictionary item. The request names the item by its value, and only the
   * text is kept.
   */
  dictionaryText: string
  /**
   * A day without a time. For a new trip it is the day of applying, for a tasting the day that the
   * shop asks for.
   */
  applicationTime: string
  location: string
  /**
   * Photos that prove a tasting was held, joined into one text; filled when the state becomes
   * verified.
   */
  imgUrl?: string
}

/**
 * The last number is days back from today, so -9 puts the waiting tasting nine days ahead, while
 * the others lie in the past.
 */
const seeded: [type: number, state: Application['state'], count: number, days: number][] = [
  [tasting, 'waiting', 1, -9],
  [tasting, 'toVerify', 1, 2],
  [tasting, 'refused', 6, 15],
  [tasting, 'verified', 2, 33],
  [trip, 'approved', 1, 20],
]

/** The newest comes first. */
const applications = part(() =>
  applicants().flatMap(({ id: userId }) =>
    seeded.map(
      ([type, state, numberOfPeople, days], nth): Support => ({
        id: userId * 100 + seeded.length - nth,
        userId,
        type,
        state,
        numberOfPeople,
        dictionaryText: at(dictionary(programmeOf(type).dictCode), nth % 3).itemText,
        applicationTime: day(daysAgo(days)),
        location: type === tasting ? at(places, 12 + nth).address : '',
        imgUrl: state === 'verified' ? photos('banners', 3).join() : undefined,
      }),
    ),
  ),
)

/**
 * Adds up people or tables, not applications: one application for 6 tables weighs 6.
 */
const counted = (userId: number, type: number, counts: (one: Support) => boolean) =>
  sum(ownOf(applications(), userId, type).filter(counts), one => one.numberOfPeople)

/**
 * States without an entry give undefined, so the app gets no verification status for them.
 */
const verificationCodes: Partial<Record<Application['state'], string>> = { toVerify: '4', verified: '5' }

/**
 * The amount is derived at each reading and is in yuan: 2 tables at 2000 make 4000. The time of
 * day is added only for the app, as the stored value is a bare day.
 */
const view = ({ state, userId, applicationTime, ...row }: Support) => ({
  ...row,
  applicationTime: `${applicationTime} 00:00:00`,
  statusName: stateNames[state],
  verificationStatus: verificationCodes[state],
  amount: row.numberOfPeople * programmeOf(row.type).worth,
})

export const handlers: Handlers = {
  '/marketingSupport/selectMarketingSupport.json'(call) {
    const user = signedIn(call)
    // Beginners are shown no programme, in line with addSupport, which gives them a quota of 0.
    const open = kindOfUser(user) === outletKinds.beginner ? [] : programmes
    return {
      list: open.map(({ worth, dictCode, ...row }) => ({
        ...row,
        usedQuota: counted(user.id, row.type, isGranted),
      })),
    }
  },
  '/marketingSupport/list.json': call => ({
    page: pageOf(ownOf(applications(), signedIn(call).id, call.params.type).map(view), call),
  }),
  '/marketingSupport/addSupport.json'(call) {
    const user = signedIn(call)
    const { params } = call
    const { type, quota, dictCode } = programmeOf(params.type)
    const numberOfPeople = countIn(params.numberOfPeople, '请填写正确的数量')
    const item = dictionary(dictCode).find(({ itemValue }) => itemValue === text(params.dictionaryValue))
    const location = text(params.location)
    const applicationTime = type === trip ? day(daysAgo(0)) : text(params.applicationTime)
    if (!item || (type === tasting && !location)) refuse('请填写完整的申请信息')
    // Days are compared as text, which relies on day giving a form that sorts by date. On the
    // 10th, the 13th is accepted and the 12th refused. An empty date sorts before every day, so it
    // is refused here too.
    if (type === tasting && applicationTime < day(daysAgo(-3))) refuse('品鉴会需提前三天申请')
    // Waiting applications take up quota as well, or a shop could file several at once that
    // together exceed it. The seeded tastings take 1 + 1 + 2 = 4 of 8, as the refused 6 do not
    // count, so 4 are left.
    const taken = counted(user.id, type, ({ state }) => state !== 'refused')
    const left = kindOfUser(user) === outletKinds.beginner ? 0 : quota - taken
    if (numberOfPeople > left) refuse(`额度不足，扣除待审核的申请后还剩 ${left}`)
    applications().unshift({
      id: newId(),
      userId: user.id,
      type,
      state: 'waiting',
      numberOfPeople,
      dictionaryText: item.itemText,
      applicationTime,
      location,
    })
  },
  '/marketingSupport/verification.json'(call) {
    const own = ownOf(applications(), signedIn(call).id, tasting)
    const event = own.find(({ id }) => id === number(call.params.id))
    // Also catches an id that is not among the user's own tastings, since a missing event has no
    // state.
    if (event?.state !== 'toVerify') refuse('该申请不能核销')
    // The photos are checked before the state changes, so a call without them leaves the tasting
    // open for another try.
    event.imgUrl = text(call.params.imgUrl) || refuse('请上传核销照片')
    event.state = 'verified'
  },
}

export const controls: Controls = {
  reviewSupport: {
    label: '审核营销支持',
    about: '审核营销支持申请；不填编号取最新一条，不勾“通过”即拒绝',
    example: { id: '', approve: true },
    run: call => view(decide(applications(), call)),
  },
  holdTasting: {
    label: '办完品鉴会',
    about: '已通过的品鉴会办完了，等门店上传核销照片；不填编号取最新一条',
    example: { id: '' },
    run({ params: { id } }) {
      // Narrowed to approved tastings before choosing, so neither a trip nor a tasting in another
      // state can be marked as held, even by its id.
      const approved = applications().filter(({ type, state }) => type === tasting && state === 'approved')
      const event = chosenIn(approved, id) ?? refuse('没有已通过的品鉴会')
      event.state = 'toVerify'
    },
  },
}

export const panel: Panel = {
  待审核的营销支持: () =>
    table(
      ['id', '用户', '类型', '内容', '数量'],
      applications()
        .filter(({ state }) => state === 'waiting')
        .map(one => [
          one.id,
          one.userId,
          programmeOf(one.type).typeName,
          one.dictionaryText,
          one.numberOfPeople,
        ]),
    ),
}
