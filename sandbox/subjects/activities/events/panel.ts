/*
 * Connects activities to the sandbox's panel: controls that play the organiser, a table of pass
 * phrases, check-in codes to scan and sample addresses. The controls change orders through the
 * same named steps that the order kind defines, so its conditions on state hold here as well.
 * Tables and codes are built when asked for and follow the activities as they stand at that
 * moment.
 */
import { type Control, type Controls, type Panel, refuse, type Samples, type Scannable } from '../../../core'
import { table } from '../../../markup'
import { may, take } from '../../common/orders/kind'
import { orderOf, orders } from '../../common/orders/ledger'
import { customerPhone } from '../../common/people/accounts'
import { widgetId } from '../../mall/pageBuilder/definitions'
import { frameworkIds } from '../../mall/pageBuilder/links'
import { activities, activityStatus } from './activities'
import { passPhraseOf } from './forms'
import { signIdOf } from './signUps'

export const panelTitle = '活动报名'

const organiserStep = (step: string, label: string, about: string): Control => ({
  label,
  about: `${about}；不填订单 id 取最新一单`,
  example: { id: '' },
  run({ params: { id } }) {
    // With an id that very order is taken, whatever its state, and `take` deals with a step that
    // does not fit. Without one, the search stops at the first sign-up in the ledger that allows
    // the step.
    const order = id ? orderOf({ id }) : orders().find(one => one.signUp && may(one, step))
    take(order ?? refuse('没有待处理的报名'), step)
  },
})

export const controls: Controls = {
  approveSignUp: organiserStep('approve', '通过报名', '主办方通过报名，之后可以扫码签到'),
  rejectSignUp: organiserStep('reject', '拒绝报名', '主办方拒绝报名，并退回费用'),
  refundSignUp: organiserStep('payBack', '退回报名费', '主办方为已取消的报名退款'),
}

export const panel: Panel = {
  报名口令: () =>
    table(
      ['活动', '口令'],
      activities()
        .filter(passPhraseOf)
        .map(activity => [activity.name, passPhraseOf(activity)]),
    ),
}

export const scannable: Scannable = {
  // Finished activities have no code. A paused one keeps its code, and scanning it brings up the
  // refusal from the sign-in call.
  活动现场的签到码: () =>
    activities()
      .filter(activity => activityStatus(activity) !== '已结束')
      .map(activity => ({ label: activity.name, text: JSON.stringify({ signId: signIdOf(activity) }) })),
}

/**
 * The numbers 7001 and 98103 belong to seeded orders: the unpaid sign-up for 809 and the accepted
 * one for 803. They depend on the order of rows in `history`.
 */
export const samples: Samples = () =>
  [
    { address: `/packagesF/activeList/main?id=${widgetId(frameworkIds.home, 'exercise')}&marketId=54` },
    { address: '/packagesF/activeDetail/main?id=801', label: '收费' },
    { address: '/packagesF/activeDetail/main?id=804', label: '免费' },
    { address: '/packagesF/activeDetail/main?id=805', label: '需要口令' },
    { address: '/packagesF/activeDetail/main?id=802', label: '可以签到' },
    { address: '/packagesF/activeSignUp/main?id=801' },
    { address: '/packagesF/activePay/main?applyId=7001' },
    { address: '/packagesF/activeOrder/main?id=98103' },
    { address: '/packagesF/activeOrderList/main' },
    { address: '/packagesF/myActive/main' },
  ].map(sample => ({ ...sample, phone: customerPhone }))
