/*
 * Lays out the invitation poster around a code's picture, prepares it and hands it over for
 * saving. A known failure in the preparation ends in a toast, and nothing is saved.
 */
import { Failed } from '@/backend/reply'
import { type Poster, preparePoster } from '@/components/poster/poster'
import { savePoster, whileSaving } from '@/components/poster/savePoster'
import { toast } from '@/host'
import { ossPath } from '@/settings'

export const slogan = '手指动起来！一起赚钱~'

/**
 * The code sits in the middle of the white disc: 81 + 110 and 91 + 100 both give 191.
 */
const posterWith = (code: string): Poster => ({
  width: 375,
  height: 727,
  layers: [
    { picture: `${ossPath}/mall/fenxiao_bg.png`, at: [0, 0, 375, 727] },
    { text: slogan, at: [98, 113], size: 18, color: '#fff' },
    { fill: '#fff', at: [81, 211, 220, 220], radius: 110 },
    { picture: code, at: [91, 221, 200, 200] },
  ],
})

/** Draws the poster around the picture of an invitation's code, and saves it. */
export async function saveInvitePoster(code: string) {
  const paint = await whileSaving(preparePoster(posterWith(code))).catch(problem => {
    // Only expected failures become a message; anything else is thrown on.
    if (!(problem instanceof Failed)) throw problem
    toast(problem.message)
  })
  if (paint)
    await savePoster(paint, {
      sharpness: 2,
      thanks: '图片已保存到相册，赶紧晒一下吧~',
      notSaved: '没有相册权限',
    })
}
