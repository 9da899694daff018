import { Share } from '@capacitor/share'
import { publicAddress } from '@/startSettings'
import { copyText } from './phone'

/** Shares a page of the app. Where there is no share sheet, the page's address goes to the clipboard. */
export async function share({
  title,
  path,
}: {
  title: string
  path: string
}): Promise<'shared' | 'copied' | undefined> {
  const url = `${publicAddress}#${path}`
  if (!(await Share.canShare()).value) return (await copyText(url)) ? 'copied' : undefined
  try {
    // Without a word of its own, Android's share sheet is headed "Share".
    await Share.share({ title, url, dialogTitle: '分享' })
    return 'shared'
  } catch {
    return
  }
}
