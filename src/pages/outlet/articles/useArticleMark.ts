/*
 * Switches a user's like or star on an article. The tap's article says which way to switch, the
 * server is asked, and the shown article changes in `done`, so a refused call leaves it as it was.
 */
import { collectDynamic, upDynamic } from '@/backend/articleDetail'
import type { ArticleInfo } from '@/backend/records/outlet/articles'
import type { Reading } from '@/composables/useLoaded'
import { useWrite } from '@/composables/useWrite'
import { asUser } from '@/session'

const marks = {
  like: { call: upDynamic, flag: 'upFlag', count: 'likeCount' },
  star: { call: collectDynamic, flag: 'collectFlag', count: 'collectCount' },
} as const

/** Gives an article the user's like or star, or takes it back; the page follows once the server has it. */
export function useArticleMark(
  name: keyof typeof marks,
  shown: Reading<ArticleInfo>,
  read: () => Promise<ArticleInfo>,
) {
  const { call, flag, count } = marks[name]
  const isOn = (article: ArticleInfo) => article[flag] === 'Y'

  return useWrite({
    send: (before: ArticleInfo) => asUser(call, { id: before.id ?? '', flag: isOn(before) ? 'del' : 'add' }),
    // The switch has happened if the server's mark now differs from the one before the tap.
    lookUp: async before => isOn(await read()) !== isOn(before),
    done(_, before) {
      const [now, step] = isOn(before) ? ['N', -1] : ['Y', 1]
      // What was loaded since the tap is kept, and the mark and count are laid over it: 7 likes
      // with the mark off become 8 with Y.
      shown.set({ ...before, ...shown.data, [flag]: now, [count]: (before[count] ?? 0) + step })
    },
  }).act
}
