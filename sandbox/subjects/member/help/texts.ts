/** The texts that the operator keeps: questions with their answers, and the page about the company. */
import { number, type Samples } from '../../../core'
import { picture } from '../../../picture'

/**
 * The answer carries no paragraph tags of its own; `helpTexts` wraps it in them.
 */
type Row = [question: string, answer: string]

/**
 * A row's place decides its id: topic 0 gives 201 to 204. Add new rows at the end, or the ids of
 * the present ones shift. A 21st row would get 221, which is the first id of topic 1.
 */
const aboutParking: Row[] = [
  ['怎样缴停车费？', '绑定车牌后，在“停车缴费”中选择车辆，离场前付款即可。'],
  ['缴费后多久需要离场？', '请在缴费后 15 分钟内离场，超时部分需要另行缴费。'],
  ['停车券怎么用？', '付款时选择停车券即可抵扣，不兑现，不找零。'],
  ['查不到我的车怎么办？', '请核对车牌和所在商场；仍查不到时，可在出口向管理员缴费。'],
]

/**
 * Under topic 1 these get the ids 221 to 226, and the last row is listed first.
 */
const aboutTheApp: Row[] = [
  ['怎样获得积分？', '每日签到、邀请好友和充值都能获得积分，明细见“我的积分”。'],
  ['余额可以提现吗？', '余额不可提现、不可退款，可在商城、餐厅、停车场和售货机使用；影院余额仅限该影院。'],
  ['优惠券在哪里查看？', '在“我的”页面打开优惠券，可以按未使用、已使用和已过期查看。'],
  ['权益卡有什么用？', '持卡买单可享会员折扣，还能进入会员专区；付费购卡另有礼品。'],
  ['怎样申请退款？', '在订单详情中选择申请退款，商家同意后款项按原路退回。'],
  ['换了手机号怎么办？', '请联系客服，验证新旧两个号码后即可用新号码登录。'],
]

/**
 * Spread into each help text and into `aboutUs`, so that a change here shows in both.
 */
const byOperator = { publisher: 'Orvessa', publisherImg: '/oss/static/logo.png' }

/** The topic 1 is the app, any other parking. The newest text comes first. */
export const helpTexts = (topic: unknown) =>
  (number(topic) === 1 ? aboutTheApp : aboutParking)
    .map(([title, answer], nth) => ({
      ...byOperator,
      id: 201 + number(topic) * 20 + nth,
      title,
      content: `<p>${answer}</p>`,
    }))
    .reverse()

export const aboutUs = {
  ...byOperator,
  id: 4,
  title: '关于Orvessa',
  content: `<p><img src="${picture.banner('wine-glass grapes', 'Orvessa', '好酒，就在街角', 0)}" alt=""></p>
<h3>我们是谁</h3><p>Orvessa 是一家酒类连锁，从酒庄到门店只经一双手，每一箱酒都可以扫码溯源。</p>
<h3>在这里可以做什么</h3><p>选酒、点餐、看电影、缴停车费。积分、余额和优惠券处处通用。</p>
<h3>联系我们</h3><p>客服每天 9:00 至 21:00 在线，也欢迎在“产品建议”里给我们留言。</p>`,
}

export const samples: Samples = () => [
  { address: '/packagesD/helpCenter/main?remarks=1' },
  { address: '/packagesD/helpCenter/main?remarks=0', label: '停车常见问题' },
  { address: '/packagesH/aboutUs/index' },
  { address: '/packagesD/aboutBrantor/main', label: '公司简介' },
]
