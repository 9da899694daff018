/*
 * Keeps one list of messages for the seeded users and answers each with their own. It starts with
 * fixed letters and news of past purchases. Later news is not pushed: whenever a user asks for the
 * count or the list, their purchases are compared with what they have been told, and the
 * difference is added first. Reading therefore also writes, and fetching a page marks its messages
 * as read.
 */
import type { Message as ShownMessage } from '../../../../src/backend/records/common/messages'
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import {
  at,
  type Controls,
  daysAgo,
  type Handlers,
  moment,
  newId,
  now,
  number,
  page,
  part,
  text,
} from '../../../core'
import { purchasesOf } from '../../outlet/restock/trade'
import type { Order } from '../orders/record'
import { accountIn, demoPhone, signedIn } from '../people/accounts'

interface Message extends ShownMessage {
  userId: number
  read: boolean
}

type Letter = Pick<Message, 'type' | 'title' | 'name'> & Partial<Message>

/**
 * The position sets the age: the first letter is one day old, the second two, and so on. Each
 * seeded user gets the whole set.
 */
const letters: Letter[] = [
  { type: 8, title: '签到奖励到账', name: '连续签到 7 天', redNum: 50 },
  { type: 10, title: '补贴金已到账', name: '本月房租补贴已转入您的补贴金账户，可用于主品下单。' },
  {
    type: 11,
    title: '关于节前备货及物流截单时间调整的重要通知，请各门店提前安排',
    name: '各仓截单时间见首页通知。',
  },
  { type: 9, title: '积分抵扣', name: '兑换山形醒酒器一只', redNum: 300 },
  { type: 16, title: '营销支持申请已通过', name: '品鉴会支持已解锁，请在 30 天内使用。' },
  { type: 20, title: '任务奖励到账', name: '完成本月进货任务', redNum: 200 },
  { type: 17, title: '店铺资料审核结果', name: '您提交的客服电话变更已生效。' },
  { type: 18, title: '系统维护通知', name: '本周日凌晨 2:00 至 4:00 系统维护，期间无法下单。' },
  { type: 25, title: '推荐奖励到账', name: '您推荐的门店完成首单', redNum: 500 },
  { type: 22, title: '新品上架', name: '知夏桃红已可订购，首批数量有限。' },
]

/** What the buyer is told of an order, by its status. */
const news: Record<number, [type: number, title: string]> = {
  [orderStatus.paid]: [1, '下单成功'],
  [orderStatus.shipped]: [2, '您的订单已发货'],
  [orderStatus.done]: [3, '订单已签收'],
  [orderStatus.refunded]: [5, '退款已完成'],
  [orderStatus.exchanged]: [6, '换货商品已寄出'],
}

function write(userId: number, letter: Letter, time = now()): Omit<Message, 'id'> {
  // The letter is spread last, so it may override the computed fields. A message from more than
  // ten days ago starts as read.
  return { userId, createTime: moment(time), read: time < daysAgo(10), ...letter }
}

/**
 * Gives one message or none, as an array for flatMap. A status that `news` lacks, such as unpaid,
 * gives none. Without a time the message is dated now.
 */
function tell({ userId, orderNum, lines, ...order }: Order, time?: Date) {
  const { goodsName: name, goodsImg: imgUrl } = at(lines, 0)
  const [type, title] = news[order.status] ?? []
  return type && title ? [write(userId, { type, title, name, imgUrl, orderNum }, time)] : []
}

/** The newest first. User 107 has not been written to yet. */
const messages = part(() =>
  [101, 102, 103, 104, 105, 106]
    .flatMap(userId => [
      ...letters.map((letter, age) => write(userId, letter, daysAgo(age + 1, 9, 30))),
      ...purchasesOf(userId).flatMap(order => tell(order, order.updateTime)),
    ])
    .sort((one, other) => other.createTime.localeCompare(one.createTime))
    .map((message, index): Message => ({ ...message, id: index + 1 })),
)

/**
 * Adding at the front keeps the list newest first without sorting it again.
 */
const send = (message: Omit<Message, 'id'>) => messages().unshift({ ...message, id: newId() })

/** Orders that have moved on since the last look are reported first. */
function messagesTo(user: number) {
  // A function and not a value, because the list must be filtered again after new messages are
  // sent.
  const own = () => messages().filter(({ userId }) => userId === user)
  // Order number and type together identify a piece of news: an order told of as paid (1) is
  // reported again once shipped (2), but not twice for the same status.
  const told = new Set(own().map(({ orderNum, type }) => `${orderNum} ${type}`))
  // An order whose status has no news also passes here, and `tell` then drops it.
  const moved = purchasesOf(user).filter(order => !told.has(`${order.orderNum} ${news[order.status]?.[0]}`))
  // Each `send` goes to the front, so sending in reverse leaves the first of `moved` on top.
  for (const message of moved.flatMap(order => tell(order)).reverse()) send(message)
  return own()
}

export const panelTitle = '消息'

export const handlers: Handlers = {
  '/userMsg/getUserMsgNum.json': call => ({
    num: messagesTo(signedIn(call).id).filter(({ read }) => !read).length,
  }),
  '/userMsg/getUserMsgList.json'(call) {
    const own = messagesTo(signedIn(call).id)
    const msgList = page(own, call.params).dataList
    // Marks this page alone; messages on later pages still count as unread. The mark lasts because
    // these are the stored objects, so a copy made on the way here would lose it.
    for (const message of msgList) message.read = true
    return { msgList }
  },
}

export const controls: Controls = {
  sendMessage: {
    label: '发消息',
    about: '给这个用户发一条消息',
    example: { phone: demoPhone, type: 10, title: '标题', name: '正文' },
    run({ params }) {
      // A call without a type sends a message of type 10.
      const { type = 10, title, name } = params
      send(write(accountIn(params).id, { type: number(type), title: text(title), name: text(name) }))
    },
  },
}
