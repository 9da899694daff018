import type { StatusLook, Tone } from './Status.vue'

/** The first match counts: "未通过" is bad, although "通过" is good. */
const tones: [RegExp, Tone][] = [
  [/拒绝|驳回|[未不]通过|失败|退回/, 'bad'],
  [/取消|关闭|结束|过期|失效/, 'closed'],
  [/^[待未]|中$/, 'pending'],
  [/^已|通过|成功|完成/, 'good'],
]

/** Returns the look of a status that the server sends in words only. */
export const statusNamed = (text = ''): StatusLook => ({
  text,
  tone: tones.find(([words]) => words.test(text))?.[1] ?? 'closed',
})
