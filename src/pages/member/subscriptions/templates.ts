import { subscriptionTemplates } from '@/settings'

const topics = [
  '权益卡等级变动提醒',
  '提现成功通知',
  '积分变更提醒',
  '收款成功通知',
  '奖励到账通知',
  '优惠券到期提醒',
]

/** The messages that a user can subscribe to: those for which the operator's messaging account has a template. */
export const templates = topics.flatMap((subName, nth) => {
  const subId = subscriptionTemplates[nth]
  return subId ? { subName, subId } : []
})
