/*
 * Shares a card and confirms by toast only when it was copied.
 */
import { share } from '@/platform/sharing'
import { toast } from './feedback'
import type { ShareCard } from './stack'

export async function sharePage(card: ShareCard) {
  if ((await share(card)) === 'copied') toast('链接已复制，可以粘贴给好友')
}
