import { ossPath } from '@/settings'

interface Channel {
  name: string
  icon?: string
}

const channels: Record<string, Channel> = {
  xcx: { name: '小程序', icon: `${ossPath}/static/icon/weixin.png` },
  app: { name: 'APP端', icon: `${ossPath}/static/icon/barLogo.png` },
  sy: { name: '门店收银', icon: `${ossPath}/static/icon/cash-register.jpg` },
}

/** The sales channel of a record, also one that the app does not know yet. */
export const channelOf = (code: string): Channel => channels[code] ?? { name: '-' }
