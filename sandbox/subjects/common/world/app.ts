/*
 * Tells the app which version is current, from one record that the offerVersion control overwrites
 * in place.
 */
import { assign } from '../../../../src/utils/assign'
import { type Controls, type Handlers, part } from '../../../core'

const versionData = part(() => ({
  version: 100,
  versionName: '1.0.0',
  updateContent: '',
  url: '',
  forceUpdate: 0,
}))

export const panelTitle = '时间、网络与支付'

export const handlers: Handlers = {
  '/sys/getAppData.json': () => ({ versionData: versionData() }),
}

export const controls: Controls = {
  offerVersion: {
    label: '发布新版本',
    about: '发布新版本；forceUpdate 为 1 时强制更新',
    example: {
      version: 101,
      versionName: '1.0.1',
      updateContent: '修复问题',
      url: 'https://example.com/app',
    },
    run({ params }) {
      // This has to be the same object that the handler returns, or the offered version would not
      // be served.
      assign(versionData(), params)
    },
  },
}
