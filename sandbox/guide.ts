/** What all subjects together offer to those who try the app, the app's scanner and the tests. */
import type { Handler } from './core'
import { allSamples, gather } from './subjects'
import { demoPhone } from './subjects/common/people/accounts'

export const guide = new Map<string, Handler>([
  ['samples', () => ({ list: allSamples().map(({ address, phone = demoPhone }) => ({ address, phone })) })],
  [
    'scannable',
    () => ({
      list: [...gather(file => file.scannable)]
        .map(([title, list]) => ({ title, codes: list() }))
        .filter(({ codes }) => codes.length),
    }),
  ],
])
