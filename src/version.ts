import { getAppData } from '@/backend/backOffice'
import { getAppData as getMallAppData } from '@/backend/mall'
import { dataOf, ignoreFailed } from '@/backend/reply'
import { ask, hideToast, toast } from '@/host'
import { openOutside } from '@/platform/phone'
import { isIos } from '@/platform/system'
import { installedVersion } from '@/platform/version'

interface UpdateOffer {
  versionCode: number | string
  versionName?: string
  versionInfo?: string
  updateType: 'forcibly' | 'solicit'
  downloadUrl: string
}

/** Hands on the offer of a newer version, if the server has one. What goes wrong stays unseen. */
export async function getServerNo(
  { versionCode }: { versionCode: number | string },
  prompted = false,
  callback?: (offer: UpdateOffer) => unknown,
) {
  const reply = await getAppData({ version: versionCode, type: isIos ? 2 : 1 }).catch(hideToast)
  if (!reply) return
  const { version = 0, versionName, updateContent, url, forceUpdate } = reply.data?.versionData ?? {}
  if (url && Number(versionCode) < Number(version)) {
    const updateType = forceUpdate === 1 && !prompted ? 'forcibly' : 'solicit'
    callback?.({
      versionCode: version,
      versionName,
      versionInfo: updateContent,
      updateType,
      downloadUrl: url,
    })
  } else if (prompted) toast('暂无新版本')
}

/** Offers a newer version at the start of the app. */
export const offerUpdate = () =>
  getServerNo({ versionCode: installedVersion().code }, false, offer =>
    propose({
      title: `发现新版本 ${offer.versionName ?? ''}`,
      text: offer.versionInfo,
      url: offer.downloadUrl,
      compulsory: offer.updateType === 'forcibly',
    }),
  )

interface Proposal {
  title: string
  text?: string
  url: string
  compulsory: boolean
}

/** A compulsory version is offered until it is taken, unless its address is one that the app must not open. */
async function propose({ title, text, url, compulsory }: Proposal) {
  let done = false
  while (!done) {
    const accepted = await ask({ title, text, confirmText: '前往更新', cancellable: !compulsory })
    const opened = accepted && openOutside(url)
    done = !compulsory || (accepted && !opened)
  }
}

/** Offers the newest version wherever it differs from the installed one. */
export async function versionDetection() {
  const answer = await dataOf(getMallAppData({ ceviceType: isIos ? 'ios' : 'android' })).catch(ignoreFailed)
  const newest = answer?.versionData
  const { code, name } = installedVersion()
  if (!newest || Number(newest.version) === code) return
  propose({
    title: '版本提示',
    text: `当前版本号：${name}\n最新版本号：${newest.versionName ?? newest.version}\n更新内容：\n${newest.updateContent ?? ''}`,
    url: newest.url ?? '',
    compulsory: newest.forceUpdate === 1,
  })
}
