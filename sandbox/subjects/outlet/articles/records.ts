/*
 * Holds the articles, the rules for who may see them, and the one way to like or keep something.
 * Articles are built from the seeds or from a caller's input by the same function, which fills the
 * gaps. The handlers look articles up through the two finders here, which refuse rather than
 * return nothing, so their callers need no check of their own.
 */
import { type Call, daysAgo, dice, number, part, refuse } from '../../../core'
import { signedIn } from '../../common/people/accounts'
import { passerBy } from '../../common/people/passersBy'
import { places } from '../../common/world/places'
import { clipAddress } from './clip'

export const kinds = { video: 1, pictures: 2 }
export const reviews = { waiting: 0, approved: 1, rejected: 2, draft: 3 }

export interface Article {
  id: number
  userId: number
  dynamicType: number
  examined: number
  title: string
  content: string
  coverUrl: string
  media: string[]
  goodsId?: number
  place?: { addr: string; lat: number; lon: number }
  created: Date
  /** The users who like it, and those who keep it. */
  likes: Set<number>
  stars: Set<number>
}

/**
 * The crowd is made of the first passers-by: fans(3) holds numbers 0 to 2, and a larger crowd
 * includes them as well.
 */
export const fans = (count: number) => new Set(Array.from({ length: count }, (_, nth) => passerBy(nth)))

/** An article with all that it needs; what is not given follows from its id. */
export function articleOf(id: number, userId: number, more: Partial<Article>): Article {
  const roll = dice(`article ${id}`)
  // Articles that nobody else could have seen start without likes or stars; an approved one gets
  // at least five likes.
  const isRead = more.examined === reviews.approved
  // Article 3 gets wines/3, banners/3 and banners/4.
  const pictures = [`wines/${id}`, `banners/${id}`, `banners/${id + 1}`].map(
    name => `/oss/static/${name}.png`,
  )
  // `more` is spread last and so wins over each default, even with a key that is present but
  // undefined.
  return {
    id,
    userId,
    dynamicType: kinds.pictures,
    examined: reviews.waiting,
    title: '',
    content: '',
    coverUrl: `/oss/static/${id % 2 ? 'banners' : 'wines'}/${id}.png`,
    media: more.dynamicType === kinds.video ? [clipAddress] : pictures,
    created: daysAgo(0, 0),
    likes: fans(isRead ? 5 + roll(60) : 0),
    stars: fans(isRead ? roll(20) : 0),
    ...more,
  }
}

const { waiting, approved, rejected, draft } = reviews
const { video, pictures } = kinds

/**
 * Oldest first here, as the list is reversed below. The position decides the id, and comments
 * refer to articles by that id.
 */
const seeds: [userId: number, dynamicType: number, examined: number, title: string, content: string][] = [
  [
    101,
    pictures,
    approved,
    '周末品鉴会回顾：三款白酒怎么选',
    '周六下午来了二十多位老客。\n先闻香，再小口慢品，最后比一比回味。\n\n最受欢迎的还是砚秋酱香，配卤味正好。',
  ],
  [
    101,
    video,
    approved,
    '一分钟学会醒酒',
    '轻轻摇杯，让酒和空气多接触一会儿。年轻的红酒二十分钟就够，老酒宁短勿长。',
  ],
  [101, pictures, rejected, '全城最低价，错过再等一年', '本周到店，整箱更划算。'],
  [101, video, waiting, '新到的桂花艾尔，倒一杯给你看', '秋天限定，桂花香很足。'],
  [101, pictures, draft, '中秋礼盒的陈列心得', '进门第一眼放礼盒，价签朝外。'],
  [
    102,
    pictures,
    approved,
    '小店也能做好婚宴用酒',
    '提前一个月和新人定桌数，每桌两瓶白酒、两瓶红酒。\n没开封的可以退，客人最看重这一点。',
  ],
  [103, video, approved, '红酒杯到底该怎么拿', '握住杯脚，手的温度就不会传给酒。'],
  [102, pictures, draft, '冬天的热红酒', '橙子、肉桂、丁香，小火别煮开。'],
]

/** Newest first. */
export const articles = part(() =>
  seeds
    .map(([userId, dynamicType, examined, title, content], nth) => {
      const spot = examined === draft ? undefined : places[nth]
      // With eight seeds, the first is 16 days old and the last 2. The goods id is built from the
      // author: user 101 gets 51008 for the first seed and 51102 for later ones, user 102 gets
      // 52102. Drafts have neither goods nor place.
      return articleOf(nth + 1, userId, {
        dynamicType,
        examined,
        title,
        content,
        created: daysAgo(2 * (seeds.length - nth)),
        goodsId: examined === draft ? undefined : 50_000 + (userId - 100) * 1000 + (nth ? 102 : 8),
        place: spot && { addr: spot.name, lat: spot.latitude, lon: spot.longitude },
      })
    })
    .reverse(),
)

/** Until it is approved, only its author sees an article. */
export const isSeenBy = (userId: number) => (article: Article) =>
  article.userId === userId || article.examined === approved

/**
 * For reading and editing: a hidden article is refused with the same words as one that doesn't
 * exist.
 */
export const seenArticle = (call: Call, id: unknown) =>
  articles()
    .filter(isSeenBy(signedIn(call).id))
    .find(article => article.id === number(id)) ?? refuse('文章不存在')

/**
 * Stricter than seenArticle: authors too are refused their own article until it is approved, so
 * nothing unapproved collects likes or comments.
 */
export const published = (id: unknown) =>
  articles().find(article => article.id === number(id) && article.examined === approved) ??
  refuse('文章不存在或还未通过审核')

/** Puts the caller among those who like or keep something, or takes them out. */
export function mark(call: Call, users: Set<number>) {
  // The Set holds each user once, so adding twice counts once and removing someone absent does
  // nothing. Any other flag is refused rather than taken as a toggle.
  const { id } = signedIn(call)
  if (call.params.flag === 'add') users.add(id)
  else if (call.params.flag === 'del') users.delete(id)
  else refuse('参数错误')
}
