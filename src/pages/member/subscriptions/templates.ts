import { subscriptionTemplates } from '@/settings'

const topics = [
  ['权益卡等级变动提醒', 'card-level'],
  ['提现成功通知', 'withdrawal-paid'],
  ['积分变更提醒', 'points-changed'],
  ['收款成功通知', 'payment-received'],
  ['奖励到账通知', 'reward-credited'],
  ['优惠券到期提醒', 'voucher-expiring'],
] as const

/** The messages that a user can subscribe to, each with its template in the operator's messaging account. */
export const templates = topics.map(([subName, byDefault], nth) => ({
  subName,
  subId: subscriptionTemplates[nth] || byDefault,
}))
