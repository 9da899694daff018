/*
 * Collects what signed-in users send in and shows it in a panel. A submission has its required
 * fields checked, is joined into one string and goes to the front of the shared list, which the
 * panel turns into table rows.
 */
import {
  type Handlers,
  moment,
  now,
  number,
  type Panel,
  part,
  refuse,
  type Samples,
  text,
} from '../../../core'
import { table } from '../../../markup'
import { customerPhone, signedIn } from '../../common/people/accounts'

/** What users have told the chain; the newest comes first. */
const advice = part((): { time: string; userId: number; kind: string; words: string; imgs: string }[] => [])

export const handlers: Handlers = {
  '/advise/addAdvise.json'(call) {
    const { id: userId } = signedIn(call)
    const { type, adDate, adProduct, adAddr, content, contact, imgs } = call.params
    const isReport = number(type) === 1
    // Type 1 needs date, product and address; any other type needs only `content`. What is needed
    // here is also what gets stored.
    const needed = isReport ? [adDate, adProduct, adAddr] : [content]
    if (!needed.every(text)) refuse('请填写完整')
    // An empty `contact` is dropped, so that no separator is left dangling.
    const words = [...needed, contact].filter(Boolean).join(' · ')
    advice().unshift({
      time: moment(now()),
      userId,
      kind: isReport ? '串货举报' : '意见反馈',
      words,
      imgs: text(imgs),
    })
  },
}

export const panelTitle = '意见反馈'

export const samples: Samples = () => [{ address: '/packagesD/feedBack/main', phone: customerPhone }]

export const panel: Panel = {
  举报与反馈: () =>
    table(
      ['时间', '用户', '类型', '内容', '图片'],
      advice().map(({ time, userId, kind, words, imgs }) => [
        time,
        userId,
        kind,
        words,
        imgs ? imgs.split(',').length : 0,
      ]),
    ),
}
