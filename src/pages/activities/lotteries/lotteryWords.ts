import type { DrawResult, LotteryInfo } from '@/backend/records/activities/lotteries'

export function chancesOf({ extractNumber, participationNum, reCount = 0 }: Partial<LotteryInfo>) {
  if (extractNumber === 0) return '本场抽奖不限制抽奖次数！'
  const daily = participationNum === 0 ? `一天${extractNumber ?? 0}次,` : ''
  return `${daily}您还有${reCount}次抽奖机会`
}

/** Each winner's masked number once. Of several, the first follows the last again, so that the ticker can loop. */
export function tickerLines(winners: LotteryInfo['winningList'] = []) {
  const phones = winners.flatMap(({ memberPhone }) => memberPhone || [])
  const lines = phones.length > 1 ? [...new Set(phones), ...phones.slice(0, 1)] : phones
  return lines.map(phone => `${phone.slice(0, 3)}****${phone.slice(7)}`)
}

export function resultWords({ isWinning, prizeName = '', operationHint }: DrawResult) {
  if (isWinning !== 1) return { title: '很遗憾，未中奖！', text: '请再接再厉' }
  const hint = operationHint ? `(${operationHint})` : ''
  return { title: '恭喜你，中奖了！', text: `奖品：${prizeName}${hint}` }
}
