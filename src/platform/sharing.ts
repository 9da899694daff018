import { Share } from '@capacitor/share'
import { publicAddress } from '@/startSettings'
import { copyText } from './phone'
import { isNative } from './system'

/** Shares a page of the app. Where there is no share sheet, the page's address goes to the clipboard. */
export async function share({
  title,
  path,
}: {
  title: string
  path: string
}): Promise<'shared' | 'copied' | undefined> {
  const url = `${publicAddress}#${path}`
  // Asked without the plugin: while its code came, Safari would forget the tap, and copy nothing.
  if (!isNative && !('share' in navigator)) return (await copyText(url)) ? 'copied' : undefined
  try {
    // Without a word of its own, Android's share sheet is headed "Share".
    await Share.share({ title, url, dialogTitle: '分享' })
    return 'shared'
  } catch {
    return
  }
}
