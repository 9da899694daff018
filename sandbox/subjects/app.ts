/*
 * Answers the app's version query from one shared object, which the offerVersion control
 * overwrites field by field, so fields it is not given keep their values.
 */
import { type Handlers, part } from '../core'

const versionData = part(() => ({
  version: 100,
  versionName: '1.0.0',
  updateContent: '',
  url: '',
  forceUpdate: 0,
}))

export const handlers: Handlers = {
  '/sys/getAppData.json': () => ({ versionData: versionData() }),
}

export const controls: Handlers = {
  /** { version: 101, versionName: '1.0.1', updateContent, url: 'https://…', forceUpdate: 1 } */
  offerVersion({ params }) {
    Object.assign(versionData(), params)
  },
}
