/*
 * Keeps the comments on articles and shows them as threads of two levels. Comments are stored
 * flat, oldest first, each pointing to the one it answers; the list handler climbs those pointers
 * to gather all replies, however deep, under their first comment. Writing from a handler and from
 * the control takes the same path, so both obey the same checks.
 */
import {
  type Call,
  type Controls,
  daysAgo,
  flag,
  type Handlers,
  moment,
  newId,
  now,
  number,
  page,
  part,
  refuse,
  text,
} from '../../../core'
import { accountIn, signedIn } from '../../common/people/accounts'
import { personOf } from '../../common/people/passersBy'
import { fans, mark, published, seenArticle } from './records'

interface Comment {
  id: number
  articleId: number
  userId: number
  content: string
  created: Date
  likes: Set<number>
  /** What it answers. */
  parent?: Comment
}

/**
 * A parentId is the position of an earlier row, counted from 1, so inserting a row shifts the ids
 * that later rows refer to.
 */
const seeds: [articleId: number, userId: number, content: string, parentId?: number][] = [
  [1, 102, '办得真热闹，一场下来大概用几瓶酒？'],
  [1, 101, '二十人左右，三款各开了两瓶。', 1],
  [1, 102, '比我想的省，下个月我们也试试。', 2],
  [1, 103, '卤味是自己准备的吗？', 1],
  [1, 101, '隔壁熟食店订的，还互相带了客人。', 4],
  [1, 105, '这个办法好。', 1],
  [1, 106, '记得提前申请品鉴会支持。', 1],
  [1, 104, '刚开店，学到了。'],
  [2, 103, '已经转给店里的新同事了。'],
  [6, 101, '可以退这一条，确实最打动人。'],
  [6, 102, '是的，实际退回来的很少。', 10],
]

/** Oldest first. */
const comments = part(() => {
  const rows: Comment[] = []
  for (const [articleId, userId, content, parentId] of seeds) {
    const id = rows.length + 1
    // Only rows already built can be found, so a reply must stand below what it answers.
    const parent = rows.find(row => row.id === parentId)
    rows.push({
      id,
      articleId,
      userId,
      content,
      parent,
      created: daysAgo(1, 8 + id),
      likes: fans(parent ? 0 : 3),
    })
  }
  return rows
})

export const commentsOn = (articleId: number) => comments().filter(row => row.articleId === articleId)

/**
 * Climbs to the comment that answers nothing. Parents exist before their replies, so there are no
 * loops.
 */
const threadOf = (comment: Comment): Comment => (comment.parent ? threadOf(comment.parent) : comment)

function view({ id, userId, content, created, likes, parent }: Comment, readerId: number) {
  const { nickName: userName, headImg: userImg } = personOf(userId)
  // A name is given only for a reply to a reply. In the seeds, comment 2 answers the thread itself
  // and gets none, while comment 3 answers comment 2 and names user 101.
  const receivedId = parent?.parent && parent.userId
  const received = receivedId ? personOf(receivedId) : undefined
  return {
    id,
    userId,
    userName,
    userImg,
    content,
    createTime: moment(created),
    likeNum: likes.size,
    upFlag: flag(likes.has(readerId)),
    receivedId,
    receivedName: received?.nickName,
    receivedImg: received?.headImg,
  }
}

function write(userId: number, { dynamicId, content, parentId }: Call['params']) {
  // Only approved articles can be commented on, even by their own author.
  const articleId = published(dynamicId).id
  // The parent is sought among this article's comments, so a reply can't join threads of two
  // articles.
  const parent = commentsOn(articleId).find(({ id }) => id === number(parentId))
  if (parentId && !parent) refuse('评论不存在')
  if (!text(content).trim()) refuse('评论内容不能为空')
  const id = newId()
  // Appending keeps the list oldest first, which the order of replies relies on.
  comments().push({ id, articleId, userId, parent, content: text(content), created: now(), likes: new Set() })
  return { id }
}

export const handlers: Handlers = {
  '/dynamic/commentListPage.json'(call) {
    const readerId = signedIn(call).id
    const all = commentsOn(seenArticle(call, call.params.dynamicId).id)
    // Threads come newest first, replies below them oldest first. `filter` has made a new array,
    // so reversing it leaves the stored order alone.
    const threads = all.filter(({ parent }) => !parent).reverse()
    const rows = threads.map(thread => ({
      ...view(thread, readerId),
      children: all.filter(row => row.parent && threadOf(row) === thread).map(row => view(row, readerId)),
    }))
    // Paging counts threads, not comments, so a thread is never split from its replies.
    return { commentListPage: page(rows, call.params) }
  },
  '/dynamic/commentDynamic.json': call => void write(signedIn(call).id, call.params),
  '/dynamic/upComment.json'(call) {
    mark(call, (comments().find(({ id }) => id === number(call.params.id)) ?? refuse('评论不存在')).likes)
  },
}

export const controls: Controls = {
  commentArticle: {
    label: '评论文章',
    about: '另一家门店评论一篇文章；填 parentId 则是回复',
    example: { parentId: '', dynamicId: 1, phone: '13800000002', content: '写得好！' },
    // Returns the new id, which can serve as parentId for a reply; the handler above drops it.
    run: ({ params }) => write(accountIn(params).id, params),
  },
}
