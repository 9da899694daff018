import { computed } from 'vue'
import type { ArticleInfo } from '@/backend/records/outlet/articles'
import { useAction } from '@/composables/useAction'
import { useForm } from '@/composables/useForm'
import { onUnload, toast } from '@/host'
import { preview, reviews, updateList } from './article'
import { type Draft, draftOf, isSavedAs, missingMedia, previewOf, recordOf } from './draft'
import { readOwn, readOwnPage, saveOwn } from './ownArticles'
import { useVideoUpload } from './useVideoUpload'

/** Writes an article, beginning with the `loaded` one, and saves, submits or previews it. */
export function useArticleForm(loaded: ArticleInfo) {
  async function lookUp(draft: Draft) {
    if (loaded.id) return isSavedAs(draft, await readOwn(loaded.id))
    // Every upload has an address of its own, so a new article is known by its cover.
    return (await readOwnPage(1, '')).rows.some(({ coverUrl }) => coverUrl === draft.covers[0])
  }

  const { values, submit, uploads, spent } = useForm({
    values: draftOf(loaded),
    checks: draft => [missingMedia(draft), !draft.covers.length && '请上传封面图'],
    loadingText: '发布中...',
    send: draft => saveOwn(recordOf(loaded, draft)),
    lookUp,
    countsTwice: !loaded.id,
    doneText: ({ examined }) =>
      examined === reviews.draft ? '草稿存储成功！' : '提交成功，请耐心等待审核！',
    leaveAfter: 2500,
  })
  const video = useVideoUpload(address => {
    values.videoUrl = address
  })

  const steps = {
    draft: () => save(reviews.draft),
    publish: () => save(reviews.waiting),
    async preview() {
      if (!(await uploads.areStored())) return
      const missing = missingMedia(values)
      return missing ? toast(missing) : preview(previewOf(loaded, values))
    },
  }

  function save(examined: number) {
    values.examined = examined
    return submit()
  }

  // A video takes long: the page is not held meanwhile, so that it can still be given up.
  const { act, busy } = useAction(async (step: keyof typeof steps) => {
    if (!video.running.value || (await video.running.value.ended)) await steps[step]()
  })

  // Also where the user leaves before the thanks have run out.
  onUnload(() => spent.value && updateList.emit())

  return { values, video, act, busy, spent, locked: computed(() => busy.value || spent.value) }
}
