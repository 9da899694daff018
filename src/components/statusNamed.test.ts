/*
 * Pins the order of the patterns: 未通过 contains 通过 and 未完成 contains 完成, yet neither is good.
 */
import { expect, test } from 'vitest'
import { statusNamed } from './statusNamed'

test.each([
  ['已通过', 'good'],
  ['未通过', 'bad'],
  ['已拒绝', 'bad'],
  ['已取消', 'closed'],
  ['审核中', 'pending'],
  ['未完成', 'pending'],
])('%s is %s', (text, tone) => expect(statusNamed(text).tone).toBe(tone))
