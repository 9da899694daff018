/** What the cinemas show, and who is in it. */
import type { ActorInfo, FilmRow } from '../../../../src/backend/records/cinema/films'
import { at, day, daysAgo, number, refuse } from '../../../core'
import { picture } from '../../../picture'

/**
 * The keys of cast are the parts as viewers read them, the values are ids in people. Each film
 * needs the key 导演, which filmView reads by name, and it must stand first, because filmView drops
 * the first entry to get the actors.
 */
export interface Film {
  id: number
  name: string
  /** What its pictures show, and in which colours. */
  motifs: string
  /**
   * The starting colour; stillsOf counts up from it, using 3, 4, 5 and then 5, 6, 7 for film 1.
   */
  tone: number
  subtitle: string
  genres: string
  /**
   * endOf adds this to a show's start to get its end.
   */
  minutes: number
  score: number
  language: string
  dimension: '2D' | '3D'
  /**
   * showsIn only puts a film into halls of these cinemas.
   */
  cinemaIds: number[]
  /** The director comes first. */
  cast: Record<string, number>
  story: string
}

/**
 * The order matters: showsIn picks a film by its position among those of the cinema. In hall 12
 * the first show takes (0 + 2) % 5 = 2, the third film. showOf rebuilds a show from its id in the
 * same way, so inserting, removing or moving films can give existing show ids, and the tickets
 * that hold them, another film.
 */
export const films: Film[] = [
  {
    id: 1,
    name: '星海归途',
    motifs: 'rocket ringed-planet star',
    tone: 3,
    subtitle: 'The Long Way Starward',
    genres: '科幻 / 冒险',
    minutes: 138,
    score: 92,
    language: '国语',
    dimension: '3D',
    cinemaIds: [1, 2],
    cast: { 导演: 1, '饰 陆远': 2, '饰 乔安': 3, '饰 老舵手': 4, '饰 小满': 5 },
    story:
      '货运飞船“晚舟号”在返航途中收到一段三十年前发出的求救信号，署名竟是领航员陆远失踪多年的母亲。燃料只够一次变轨，船上七个人必须在回家与救人之间做出选择。',
  },
  {
    id: 2,
    name: '葡萄成熟时',
    motifs: 'grapes wine-glass sun',
    tone: 0,
    subtitle: 'When the Vines Turn',
    genres: '剧情 / 爱情',
    minutes: 112,
    score: 86,
    language: '国语',
    dimension: '2D',
    cinemaIds: [1, 2],
    cast: { 导演: 6, '饰 苏禾': 3, '饰 程屿': 7, '饰 外公': 4 },
    story:
      '在城里做了十年会计的苏禾回到贺兰山下，本想卖掉外公留下的葡萄园，却在一本酿酒笔记里读到了一段从未听人说起的往事。霜降之前，她还有最后一季葡萄要收。',
  },
  {
    id: 3,
    name: '熊猫邮差',
    motifs: 'panda envelope snowflake',
    tone: 1,
    subtitle: 'Panda Post',
    genres: '动画 / 家庭',
    minutes: 94,
    score: 78,
    language: '国语',
    dimension: '3D',
    cinemaIds: [1, 2],
    cast: { 导演: 6, '配音 团团': 5, '配音 鹤站长': 4 },
    story:
      '竹溪镇最慢的邮差团团捡到一封没有地址的信。为了赶在第一场雪之前把它送到，他翻过七座山，认识了一群同样不被看好的朋友。',
  },
  {
    id: 4,
    name: '第七把钥匙',
    motifs: 'old-key door cloud-with-lightning-and-rain',
    tone: 4,
    subtitle: 'The Seventh Key',
    genres: '悬疑 / 犯罪',
    minutes: 121,
    score: 70,
    language: '国语',
    dimension: '2D',
    cinemaIds: [1],
    cast: { 导演: 1, '饰 韩警官': 7, '饰 房东': 8, '饰 锁匠': 2 },
    story:
      '一栋只有六个房间的老公寓，门房的墙上却挂着七把钥匙。暴雨封路的那一夜，每位房客都说自己没有出过门。',
  },
  {
    id: 5,
    name: '鲸落之处：深蓝一万米',
    motifs: 'whale tropical-fish jellyfish',
    tone: 5,
    subtitle: 'Where Whales Fall',
    genres: '纪录片',
    minutes: 88,
    score: 95,
    language: '英语',
    dimension: '2D',
    cinemaIds: [1, 2],
    cast: { 导演: 8, 旁白: 3 },
    story: '摄制组历时四年，跟随一头座头鲸走完它的最后一次迁徙，也记录下它沉入海底之后滋养的整个世界。',
  },
]

/**
 * Ids run from 1 without gaps, because actorOf finds the portrait at id - 1 in faces; a new person
 * needs a face at the same position.
 */
const people: [id: number, name: string, latin: string, born: string, home: string, role: string][] = [
  [1, '沈砚舟', 'Yanzhou Shen', '1971-03-18', '浙江绍兴', '导演 / 编剧'],
  [2, '江叙白', 'Xubai Jiang', '1990-11-02', '山东青岛', '演员'],
  [3, '温以宁', 'Yining Wen', '1993-06-25', '江苏苏州', '演员'],
  [4, '梁伯岩', 'Boyan Liang', '1956-01-09', '陕西西安', '演员'],
  [5, '夏小柚', 'Xiaoyou Xia', '2004-08-14', '四川成都', '演员 / 配音'],
  [6, '柏青禾', 'Qinghe Bai', '1982-04-30', '宁夏银川', '导演'],
  [7, '闻屹川', 'Yichuan Wen', '1987-09-21', '辽宁大连', '演员'],
  [8, '容知遥', 'Zhiyao Rong', '1978-12-06', '福建厦门', '导演 / 演员'],
]

const faces = [
  'man-beard-light',
  'man-light',
  'woman-light',
  'old-man-light',
  'girl-light',
  'woman-curly-hair-light',
  'man-medium-light',
  'woman-red-hair-light',
]

/**
 * Directors count too, being values of cast like the rest. includes compares strictly, so the id
 * must already be a number; a string would match nothing.
 */
export const filmsWith = (actorId: number) =>
  films.filter(({ cast }) => Object.values(cast).includes(actorId))

export function actorOf(actorId: unknown): ActorInfo {
  const [id, name, latin, born, home, role] =
    people.find(([id]) => id === number(actorId)) ?? refuse('影人不存在')
  // The titles are joined without a separator, as the 《》 marks set them apart.
  const works = filmsWith(id).map(film => `《${film.name}》`)
  return {
    id,
    actorAvatar: picture.portrait(at(faces, id - 1), id),
    actorChineseName: name,
    actorEnglishName: latin,
    dateBirth: born,
    birthplace: home,
    playRole: role,
    actorProfile: `<p>${name}，${born.slice(0, 4)}年生于${home}，从话剧舞台起步，以细腻而克制的风格为观众所熟悉。</p><p>近作有${works.join('')}。拍戏之余常回到家乡的小剧场，带年轻人排练新戏。</p>`,
  }
}

export const filmOf = (id: unknown) => films.find(film => film.id === number(id)) ?? refuse('影片不存在')

export const posterOf = ({ motifs, name, subtitle, tone }: Film) =>
  picture.poster(motifs, name, subtitle, tone)

/**
 * Gives the film a row id of its own in each cinema: film 3 in cinema 2 becomes 203, while
 * cineMovieId stays 3. This keeps ids distinct as long as film ids stay below 100. The release
 * date moves with the clock, from 17 days ago for film 1 to 29 for film 5.
 */
export function filmView(film: Film, cinemaId: number): FilmRow {
  // Skips the director, so film 1 names actors 2, 3, 4 and 5 here; the director appears in the
  // introduction instead.
  const [, ...actors] = Object.values(film.cast).map(id => actorOf(id).actorChineseName)
  return {
    id: cinemaId * 100 + film.id,
    cineMovieId: film.id,
    cinemaId,
    movieName: film.name,
    subtitle: film.subtitle,
    lables: film.genres,
    movieTime: film.minutes,
    movieScore: film.score,
    movieActor: actors.join(' '),
    headImgUrl: posterOf(film),
    onDate: day(daysAgo(14 + film.id * 3)),
    onAddr: '中国大陆',
    briefIntroduction: `<p>${film.story}</p><p>影片由${actorOf(film.cast.导演).actorChineseName}执导，片尾字幕之后还有一段彩蛋，请不要急着离场。</p>`,
  }
}
