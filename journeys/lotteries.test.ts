/*
 * Plays a lottery twice and follows the goods won through payment to the order and the exchange
 * record.
 */
import { test } from 'vitest'
import { control, pickUpPhone } from './phone'

test('drawn until a prize, which is exchanged and shows as an order', async () => {
  const { open, openAs, tap, sees, putAway } = await pickUpPhone()
  // The outcomes are queued in this order, so the first draw wins nothing and the second wins
  // goods.
  for (const outcome of ['nothing', 'goods']) await control('decideDraw', { lotteryId: 851, outcome })
  await openAs('13800000022', '/packagesG/lotteryIndex/main?id=851')
  await tap('开始抽奖')
  await sees('很遗憾，未中奖！')
  await tap('我知道了')
  await sees('您还有2次抽奖机会')
  await tap('开始抽奖')
  await sees('奖品：头戴式降噪耳机')

  await tap('我知道了', '抽奖兑换', '兑奖', '立即购买', '确认', '支付')
  await sees('订单编号', '头戴式降噪耳机')
  await open('/packagesG/lotteryExchange/main')
  await sees('已兑奖')
  await putAway()
})
