/*
 * Serves one fixed membership article, whose discount list is built from `levels` when the module
 * loads, and accepts a call that names the article by id.
 */
import { type Handlers, number, refuse, type Samples } from '../../../core'
import { picture } from '../../../picture'
import { customerPhone } from '../../common/people/accounts'
import { levels } from './levels'

const benefits = {
  id: 1,
  title: '会员尊享权益',
  content: `<h2>成为会员，处处多一点</h2>
<p><img src="${picture.slide([640, 480], 'crown wine-glass', '会员尊享', '一张卡，一整年', 0)}" alt=""></p>
<h3>买单折扣</h3><ul>${levels.map(({ name, rate }) => `<li>${name}：餐饮买单享${rate}折</li>`).join('')}</ul>
<h3>购卡好礼</h3><p>付费购卡即赠会员礼品，九十天内可在“会员礼品”中兑换。</p>
<h3>会员专区</h3><p>精选好物只为会员保留，每周上新。</p>`,
}

export const handlers: Handlers = {
  '/point/findmemenjoy.json': () => ({ MemberEnjoy: benefits }),
  '/point/find8UpDatamemenjoy.json'({ params }) {
    // The id is compared after `number`, so only 1 passes; a match returns nothing and records
    // nothing.
    if (number(params.enjoyId) !== benefits.id) refuse('内容不存在')
  },
}

export const samples: Samples = () => [{ address: '/packagesD/enjoyVIP/main', phone: customerPhone }]
