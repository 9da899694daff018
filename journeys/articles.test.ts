/*
 * Follows one article through two accounts: the author writes and resubmits it, control gives the
 * verdicts, and a reader on a second phone likes and comments on it. The id returned with the
 * approval is what leads the reader to the article. Both phones stay open to the end, because the
 * author answers the reader's comment and the reader then looks for the answer.
 */
import { expect, test } from 'vitest'
import { clipAddress } from '../sandbox/subjects/outlet/articles/clip'
import { addFiles, addPhoto, control, type Phone, pickUpPhone } from './phone'

/**
 * A position beyond 0.2 seconds shows that the video really runs, not merely that it is there. The
 * caller must await the result, or the test goes on without it.
 */
const plays = ({ screen }: Phone) =>
  expect
    .poll(
      () =>
        screen
          .locator('video')
          .last()
          .evaluate((video: HTMLVideoElement) => video.currentTime),
      { timeout: 20_000 },
    )
    .toBeGreaterThan(0.2)

/**
 * Serves as the article's body, where the bold text must survive, and as a comment, where the tags
 * must appear as plain text.
 */
const markup = '<b>好酒</b><img src="data:," onerror="console.error(1)"><script>console.error(2)</script>'

test('a video article is drafted, rejected, mended and approved, and another shop discusses it', async () => {
  const author = await pickUpPhone()
  const { page, screen, tap, fill, sees } = author
  const edit = async (title: string) => {
    await screen.locator('.waterfall').getByText(title).click()
    await tap('修改')
  }
  await author.openAs('13800000001', '/pages/index/manage')
  const clip = await page.request.get(new URL(clipAddress, page.url()).href)
  await tap('文章发布')
  await tap('发布文章')
  await tap('发布视频')
  // The delay has to be set before the upload starts, or the progress might be gone before the
  // check below sees it.
  await control('nextCall', { path: '/upload/uploadFile.json', slow: 2000 })
  const video = { name: 'wine.mp4', buffer: await clip.body() }
  await addFiles(page, video, () => tap('上传视频'))
  await sees(/视频正在上传... \d+%/)
  await addPhoto(page, () => tap('添加图片'))
  await fill('填写标题会有更多赞哦', '全网最好的酒')
  await fill('请输入正文', markup)
  await tap('关联商品')
  await tap('溪山小麦白啤')
  await tap('选择')
  await tap('存草稿')
  await sees('草稿存储成功！')

  await edit('全网最好的酒')
  await tap('溪山小麦白啤')
  await tap('明前龙井礼盒')
  await tap('选择')
  await tap('添加地点')
  await screen.locator('input[type=search]').fill('知夏')
  await tap('知夏酒店')
  await tap('预览')
  await sees('查看全文', '明前龙井礼盒')
  await plays(author)
  await page.goBack()
  await tap('发布')
  // 审核通过 is on the page before any verdict was given, so it proves no approval; the control call
  // below decides.
  await sees('提交成功，请耐心等待审核！', '审核通过')

  await control('reviewArticle', { approved: false })
  await screen.getByRole('tab', { name: '未通过' }).click()
  await edit('全网最好的酒')
  await fill('填写标题会有更多赞哦', '我们喜欢的酒')
  await tap('发布')
  await sees('提交成功，请耐心等待审核！', '审核通过')
  const { id } = await control('reviewArticle')

  const reader = await pickUpPhone({ another: true })
  await reader.openAs('13800000002', `/pagesArticle/articleDetail?id=${id}`)
  await reader.sees('我们喜欢的酒', '知夏酒店', '暂无评论')
  await plays(reader)
  // A picture that can't be drawn loses its address, and the scripts are gone.
  expect(await reader.screen.locator('.rich-text').innerHTML()).toBe('<b>好酒</b><img>')
  await reader.tap('点赞')
  await reader.screen.locator('[aria-pressed=true]').waitFor()
  await reader.tap('说点什么...')
  await reader.fill('评论内容', markup)
  await reader.page.keyboard.press('Enter')
  await reader.sees('评论成功！', markup)

  await tap('审核通过')
  await tap('我们喜欢的酒')
  await tap('详情')
  await tap(markup)
  await fill('评论内容', '欢迎来尝')
  await tap('发送')
  // The reader's comment and the author's answer make two.
  await sees('共2条评论')
  expect(await screen.getByRole('button', { name: /点赞/ }).innerText()).toContain('1')

  await reader.page.reload()
  await reader.sees('欢迎来尝', '楼主')
  await reader.tap('明前龙井礼盒')
  await reader.sees('门店现货')
  await reader.putAway()
  await author.putAway()
})
