import { ref, shallowRef } from 'vue'
import type { Page } from '@/backend/records/basics'
import type { Marking, Remark, Thread } from '@/backend/records/common/comments'
import { usePagedList } from '@/composables/usePagedList'
import { useWrite } from '@/composables/useWrite'
import { toast } from '@/host'
import { getters } from '@/session'
import { newestId } from '@/utils/ids'

interface Words {
  content: string
  /** The comment or answer that they answer. */
  parentId?: number
}

interface Options {
  load(curPage: number, pageSize: number): Promise<Page<Thread>>
  write(words: Words): Promise<unknown>
  mark(like: { id: number; flag: Marking }): Promise<unknown>
  /** Runs when the server has taken a comment. */
  written?(): unknown
  /** Only the look of it: nothing is read, and nothing can be written. */
  idle?: boolean
}

export type Comments = ReturnType<typeof useComments>

const size = 20

/** The comments of something, with their answers; `CommentList` draws them. The page calls `list.restart`. */
export function useComments({ load, write, mark, written, idle }: Options) {
  const list = usePagedList<Thread>({
    size,
    async load(curPage) {
      const page = idle ? undefined : await load(curPage, size)
      return { rows: page?.dataList, total: page?.totalCount }
    },
  })
  /** There while the box is open. */
  const box = shallowRef<{ answered?: Remark }>()
  const text = ref('')

  /** All that the page shows as it stands now, and what has been written since. */
  async function readAnew() {
    const { dataList = [] } = await load(1, list.rows.value.length + size)
    return dataList.flatMap(thread => [thread, ...(thread.children ?? [])])
  }

  const sending = useWrite({
    key: ({ parentId }: Words) => parentId,
    send: write,
    countsTwice: true,
    async lookUp({ content }) {
      const userId = getters.getUserInfo().id
      const alike = (await readAnew()).filter(one => one.userId === userId && one.content === content)
      return newestId(alike.map(({ id }) => id))
    },
    doneText: '评论成功！',
    done(_, words) {
      // What has turned up may be an earlier comment, whose answer was lost.
      if (words.content === text.value.trim()) close()
      return Promise.all([list.refresh(), written?.()])
    },
  })

  const liking = useWrite({
    key: ({ id }: Remark) => id,
    send: ({ id, upFlag }: Remark) => mark({ id, flag: upFlag === 'Y' ? 'del' : 'add' }),
    lookUp: async ({ id, upFlag }) =>
      (await readAnew()).some(one => one.id === id && (one.upFlag === 'Y') !== (upFlag === 'Y')),
    done(_, { id, upFlag, likeNum = 0 }) {
      const now: Partial<Remark> =
        upFlag === 'Y' ? { upFlag: 'N', likeNum: likeNum - 1 } : { upFlag: 'Y', likeNum: likeNum + 1 }
      const renewed = (one: Remark) => (one.id === id ? { ...one, ...now } : one)
      list.rows.value = list.rows.value.map(row => ({
        ...renewed(row),
        children: row.children?.map(renewed),
      }))
    },
  })

  function open(answered?: Remark) {
    text.value = ''
    if (!idle) box.value = { answered }
  }

  function close() {
    box.value = undefined
  }

  function send() {
    const content = text.value.trim()
    return content ? sending.act({ content, parentId: box.value?.answered?.id }) : toast('请输入评论内容!')
  }

  return { list, box, text, open, close, send, busy: sending.busy, like: liking.act }
}
