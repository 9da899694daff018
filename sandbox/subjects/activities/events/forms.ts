/** What an activity offers to those who sign up, and what it wants to know of them. */
import type { SignUpField } from '../../../../src/backend/records/activities/signUps'
import { number, refuse, text } from '../../../core'
import { recordsIn } from '../../common/orders/making'
import type { Activity } from './activities'

const passPhrases: Record<number, string> = { 805: 'CHA26' }

/**
 * Activities without an entry in the table still yield a string, so the sign-up call can compare
 * without a special case.
 */
export const passPhraseOf = ({ id }: Activity) => passPhrases[id] ?? ''

/** Beside the usual place at the activity's lowest fee; in yuan. */
const furtherProjects: Record<number, Record<string, number>> = {
  801: { 双人同行: 178, '大师班（含年份酒）': 268 },
  803: { 一大两小: 98 },
  805: { '双人茶席（含茶点）': 228 },
  808: { '名额 + 作者签名本': 45 },
}

export function projectsOf({ id, fee }: Activity) {
  // The usual place comes first, and `usualSignUp` relies on that when it takes the project at
  // index 0. The label depends on whether there is a fee.
  const costs = { [fee ? '单人名额' : '免费名额']: fee, ...furtherProjects[id] }
  // Ids are built from position: 801 has 8010 at 99 yuan, 8011 at 178 and 8012 at 268. A project
  // put in the middle would shift the ids after it. Ten projects are the limit, as an eleventh
  // would run into the ids of the next activity.
  return Object.entries(costs).map(([projectName, projectCost], nth) => ({
    id: id * 10 + nth,
    projectName,
    projectCost,
  }))
}

const oneOf = (...options: string[]) => JSON.stringify(options)

const contact: SignUpField[] = [
  { id: 1, templateId: 'input', lables: '姓名', nullFlag: 'true', placeholder: '请输入姓名' },
  { id: 2, templateId: 'phone', lables: '手机号', nullFlag: 'true', placeholder: '请输入手机号' },
]

/**
 * Ids go on from 3 because the two contact fields hold 1 and 2. `answersIn` finds answers by id,
 * so an id must not occur twice in one form.
 */
const tasting = (...likes: string[]): SignUpField[] => [
  { id: 3, templateId: 'select', lables: '场次', nullFlag: 'true', options: oneOf('下午场', '傍晚场') },
  { id: 4, templateId: 'date', lables: '生日', nullFlag: 'false', placeholder: '生日当月有小礼物' },
  {
    id: 5,
    templateId: 'checkbox',
    lables: '经验',
    nullFlag: 'true',
    isRadio: 'true',
    options: oneOf('第一次', '略懂', '行家'),
  },
  { id: 6, templateId: 'checkbox', lables: '偏好', isRadio: 'false', options: oneOf(...likes) },
]

const furtherFields: Record<number, SignUpField[]> = {
  801: tasting('干红', '干白', '起泡酒', '甜酒'),
  805: tasting('绿茶', '白茶', '乌龙', '普洱'),
}

export const fieldsOf = ({ id }: Activity) => [...contact, ...(furtherFields[id] ?? [])]

/** The answers in a sent form, each under its field's label. */
export function answersIn(template: unknown, activity: Activity) {
  const sent = recordsIn(template)
  // Walks the activity's own fields and not what was sent, so unknown answers are ignored and the
  // result keeps the order of the form.
  return fieldsOf(activity).map(({ id, lables, nullFlag }) => {
    // In a sent answer `templateId` holds the field's `id`, not the kind of input that
    // `templateId` names in the field itself.
    const value = text(sent.find(({ templateId }) => number(templateId) === id)?.value)
    // The flag is a string, so it is compared with 'true'; 'false' would be truthy. A field
    // without the flag, such as the preferences, may stay blank.
    if (nullFlag === 'true' && !value) refuse(`${lables}不能为空`)
    return { lables, value }
  })
}

export const introductionOf = ({ name, organizers }: Activity) =>
  `<p>${organizers}邀你参加「${name}」。零基础也能尽兴，所需物料现场都已备好，人来就行。</p>
<h3>当天安排</h3>
<p>14:00 签到入场<br>14:30 开场与讲解<br>15:00 自由体验<br>17:00 合影留念</p>
<h3>报名须知</h3>
<p>报名经主办方审核后生效，到场后请扫描现场二维码签到。签到前可随时取消，费用原路退回。</p>`
