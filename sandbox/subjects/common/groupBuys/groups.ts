/** The people who buy together. Who is in a group is read off the ledger. */
import { groupStatuses } from '../../../../src/backend/records/common/groupBuys'
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { assign } from '../../../../src/utils/assign'
import {
  type Controls,
  type Handlers,
  later,
  newId,
  now,
  number,
  part,
  refuse,
  text,
  yuan,
} from '../../../core'
import { findWare, type Ware } from '../../mall/goods/goods'
import { goodsDraft } from '../../mall/goods/orderKind'
import { groupBuy } from '../../outlet/restock/wines'
import { type Sku, skuIn } from '../goods/variants'
import { type Draft, take } from '../orders/kind'
import { orders } from '../orders/ledger'
import { hoursAfter } from '../orders/making'
import { isUnpaid } from '../orders/record'
import { agreeRefund, askRefund, dropRefund, isRefundedByLine } from '../orders/refunds'
import { visitor } from '../people/accounts'
import { passerBy, personOf } from '../people/passersBy'
import { type GroupWish, groupPrice, type Offer, offerOf, offers, quoteGroup, secondsTo } from './offers'

const hoursToFill = 24

/** How long the server takes to close a group whose time is up. */
const secondsToClose = 4

/**
 * `opened` is counted back from the current sandbox time, and `offer` is the shared object itself,
 * so a change to the offer's times reaches its groups.
 */
const group = (groupFlag: string, groupId: number, hoursAgo: number, strangers: number[]) => ({
  groupFlag,
  offer: offerOf(groupId),
  opened: hoursAfter(now(), -hoursAgo),
  /** Members without an order in the ledger: those who were there first, and those who came last. */
  strangers: strangers.map(passerBy),
  latecomers: new Map<number, Date>(),
})

/**
 * Offer 2 needs three members, so PT20260002 starts one short with about 3.7 hours left, while
 * PT20260003 lacks two and has 14.4 hours.
 */
const groups = part(() => [
  group(groupBuy.groupFlag, groupBuy.groupId, 2, [11, 12]),
  group('PT20260002', 2, 20.3, [21, 22]),
  group('PT20260003', 2, 9.6, [23]),
  group('PT20260004', 2, 1.2, [24]),
  group('PT20260021', 21, 3.5, [31, 32]),
  group('PT20260022', 21, 0.8, [33]),
])

export type Group = ReturnType<typeof group>

export const groupOf = (groupFlag: unknown) =>
  groups().find(one => one.groupFlag === text(groupFlag)) ?? refuse('拼团不存在或已过期')

/**
 * A cancelled order drops out here, which is what frees its place. Unpaid orders stay in, so they
 * count as members.
 */
export const ordersIn = (groupFlag: string) =>
  orders().filter(order => order.groupFlag === groupFlag && order.status !== orderStatus.cancelled)

/** The leader first. Who has paid stays a member, so that a refund does not undo a group. */
export const membersOf = ({ groupFlag, opened, strangers, latecomers }: Group) => [
  ...strangers.map((userId, nth) => ({ userId, hasPaid: true, joined: hoursAfter(opened, nth * 0.3) })),
  ...ordersIn(groupFlag)
    .reverse()
    .map(order => ({ userId: order.userId, hasPaid: !isUnpaid(order), joined: order.createTime })),
  ...[...latecomers].map(([userId, joined]) => ({ userId, hasPaid: true, joined })),
]

/**
 * Unlike `membersOf`, this leaves out those who have yet to pay: they hold a place but do not help
 * to complete the group.
 */
const paidUp = (group: Group) =>
  membersOf(group)
    .filter(({ hasPaid }) => hasPaid)
    .map(({ userId }) => personOf(userId))
    .map(({ nickName, headImg }) => ({ userName: nickName, userImg: headImg, orderStatus: 1 }))

const { open, succeeded, failed } = groupStatuses

/**
 * Derives the state from the clock and the paid members; nothing is stored. PT20260002 with two of
 * three paid gives `remainNumber` 1 and some 13,320 seconds. The end is the earlier of 24 hours
 * after opening and the offer's own end. For the four seconds after it, `timeLong` is 0 while the
 * status is still open. A full group counts as succeeded whatever the time.
 */
export function groupView(group: Group) {
  const { groupFlag, offer, opened } = group
  const members = paidUp(group)
  const remainNumber = Math.max(0, offer.size - members.length)
  const end = Math.min(hoursAfter(opened, hoursToFill).getTime(), offer.end.getTime())
  const isClosed = now().getTime() >= end + secondsToClose * 1000
  return {
    groupFlag,
    offeredNumber: offer.size,
    remainNumber,
    timeLong: secondsTo(new Date(end)),
    userName: members[0]?.userName,
    userImg: members[0]?.userImg,
    groupStatus: remainNumber ? (isClosed ? failed : open) : succeeded,
  }
}

/** Where the group is not full when its time is over, what has not left the shop is cancelled or paid back. */
function awaitEnd(group: Group) {
  // The delay is fixed now, but the state is read again when it runs out. `timeLong` is rounded
  // up, so the timer does not fire before `isClosed` can hold.
  later((groupView(group).timeLong + secondsToClose) * 1000, () => {
    // Several timers may be waiting for one group, since each entry and each change of the offer's
    // times starts another. One that finds the group full, or its end moved to later, does
    // nothing.
    if (groupView(group).groupStatus !== failed) return
    for (const order of ordersIn(group.groupFlag)) {
      if (isUnpaid(order)) take(order, 'cancel')
      // `statusBefore`, where set, counts before the present status, so a paid order whose buyer
      // has already asked for a refund is paid back too.
      if ((order.statusBefore ?? order.status) !== orderStatus.paid) continue
      // Requests not yet agreed to make way for the one refund made below. `filter` builds a new
      // list, so the loop does not depend on `order.refunds` staying the same.
      for (const { lineId } of order.refunds.filter(({ agreed }) => !agreed)) dropRefund(order, lineId)
      // A group order is drafted from a single wish, so its first line is enough. Otherwise `line`
      // is undefined and the request names no line.
      const [line] = isRefundedByLine(order) ? order.lines : []
      askRefund(order, line?.id, { reason: '拼团失败' })
      agreeRefund(order, line?.id)
    }
  })
}

/** What the page of these goods says of their group buy, if they have one. */
export function groupOfferOn(ware: Pick<Ware, 'id' | 'skuList'>, userId = 0) {
  // With no offer for these goods the result is undefined; `userId` 0 stands for a visitor who is
  // not known.
  const offer = offers().find(({ goodsId }) => goodsId === ware.id)
  if (!offer) return undefined
  const timeLong = secondsTo(offer.start)
  // A group whose opener has not paid yet has no paid member and is not listed. Offers are
  // compared as objects, which works because groups keep the very object that `offers` holds.
  const known = groups().filter(one => one.offer === offer && paidUp(one).length)
  return {
    groupId: offer.groupId,
    offeredNumber: offer.size,
    timeLong,
    groupStatus: timeLong ? 0 : 1,
    activityTimeEnd: offer.end.getTime(),
    remindFlag: offer.reminded.has(userId) ? '2' : '1',
    groupPrice: yuan(groupPrice(offer, skuIn(ware, 0))),
    groupBookingGoodsList: ware.skuList.map(sku => ({
      skuId: sku.id,
      skuName: sku.attrVal,
      stock: sku.stock,
      price: yuan(groupPrice(offer, sku)),
      priceDraw: yuan(sku.price),
    })),
    groupBookingResList: known.map(groupView).filter(({ groupStatus }) => groupStatus !== failed),
  }
}

/** An order that waits to be paid holds its place. */
function checkPlace(group: Group, offer: Offer, userId: number) {
  // Takes all members, paid or not. The order of the checks decides the message: somebody who is
  // already in a full group hears that they have joined, not that it is full. As `timeLong` must
  // be above 0, nobody gets in during the seconds before closing.
  const members = membersOf(group)
  if (group.offer !== offer || !groupView(group).timeLong) refuse('拼团不存在或已过期')
  if (members.some(member => member.userId === userId)) refuse('您已参加该团')
  if (members.length >= offer.size) refuse('该团已满员')
}

/** For the order of somebody who joins the group `groupFlag`, or opens a new one; others see that once it is paid. */
export function enterGroup(userId: number, wanted: GroupWish, sku: Sku) {
  // Comes first because it refuses wrong goods or times before a new group is added to the list.
  const { cuponPrice } = quoteGroup(wanted, sku)
  const offer = offerOf(wanted.groupId)
  // A new group has no strangers; its first member is the order made from this draft. Its flag
  // must go into that order, since `ordersIn` finds members by it.
  const joined = wanted.groupFlag ? groupOf(wanted.groupFlag) : group(`PT${newId()}`, offer.groupId, 0, [])
  if (wanted.groupFlag) checkPlace(joined, offer, userId)
  else groups().unshift(joined)
  // The order need not be in the ledger yet, because the timer looks up the orders only when it
  // fires.
  awaitEnd(joined)
  return { groupId: offer.groupId, groupFlag: joined.groupFlag, discounts: { cuponPrice } }
}

/**
 * `goodsDraft` runs before `enterGroup`, so a refusal there leaves no new group behind. Fields
 * from `enterGroup`, such as `discounts`, replace those of the same name.
 */
export function groupDraft(userId: number, wanted: GroupWish, delivery: 1 | 2 = 1): Draft {
  const { sku } = findWare(wanted.wish.goodsId, wanted.wish.skuId)
  return { ...goodsDraft([wanted.wish], delivery), ...enterGroup(userId, wanted, sku) }
}

export const handlers: Handlers = {
  '/groupBooking/getGroupBookingUserList.json'(call) {
    const asked = groupOf(call.params.groupFlag)
    // The leader is taken from all members, so an opener who has not paid gets flag 1 though
    // `userList` leaves them out.
    const [leader] = membersOf(asked)
    return { userList: paidUp(asked), flag: leader && leader.userId === visitor(call)?.id ? 1 : 0 }
  },
}

function addStranger(joined: Group) {
  // Numbers from 100 up keep clear of those given to the seeded strangers, 11 to 33.
  const stranger = passerBy(100 + (newId() % 800))
  checkPlace(joined, joined.offer, stranger)
  joined.latecomers.set(stranger, now())
}

export const panelTitle = '拼团'

export const controls: Controls = {
  timeGroupBuy: {
    label: '设定团购时间',
    about: '让团购在若干秒后开始、结束',
    example: { groupId: 3, startsIn: 20, endsIn: 600 },
    run({ params }) {
      const inSeconds = (seconds: unknown) => new Date(now().getTime() + number(seconds) * 1000)
      assign(offerOf(params.groupId), {
        start: inSeconds(params.startsIn),
        end: inSeconds(params.endsIn),
      })
      // The end may have moved closer, so every group gets a new timer; the older ones check the
      // state again and do no harm.
      groups().forEach(awaitEnd)
    },
  },
  joinGroup: {
    label: '路人参团',
    about: '一位路人参团并付款',
    example: { groupFlag: 'PT20260002' },
    run: ({ params }) => addStranger(groupOf(params.groupFlag)),
  },
  fillGroup: {
    label: '凑满一个团',
    about: '路人补齐剩下的名额并付款，待付款的人仍占着名额；不填团号取最新开的团',
    example: { groupFlag: '' },
    run({ params }) {
      // An empty flag falls through to the first group, the newest, because `enterGroup` adds new
      // ones at the front.
      const joined = groupOf(params.groupFlag || groups()[0]?.groupFlag)
      // Runs at least once, so a full or expired group is refused aloud instead of being passed
      // over. Each round adds a member or throws, so the loop ends: PT20260004 with one of three
      // gets two more.
      do addStranger(joined)
      while (membersOf(joined).length < joined.offer.size)
    },
  },
}
