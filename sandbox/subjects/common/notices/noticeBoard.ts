/*
 * Holds the chain's notices, with their bodies as HTML, and joins them with the malls' news in one
 * list. It also lists the goods, restaurants and further notices that a notice leads on to.
 * Everything is built as the module loads, from the top down: the bodies need `banner`, the rows
 * need the bodies, and `notices` needs the rows.
 */
import { favouriteTypes } from '../../../../src/backend/records/common/favourites'
import { picture } from '../../../picture'
import { mallActivities, mallNews } from './mallNews'

/**
 * The items of mallNews have this shape without naming it. A required field added here must be
 * added there too, or allNews no longer type-checks.
 */
export interface Notice {
  id: number
  title: string
  summary: string
  publisher: string
  publisherImg: string
  sponsor: string
  headImgUrl: string
  /** Joined by "|". */
  lables: string
  /**
   * HTML. Lists leave it out; it goes along when a single notice is opened.
   */
  content: string
}

/**
 * Must stand above the bodies, which call it while the module loads. Its numbers start at 1, so
 * the notice at index 0 has banner 1.
 */
const banner = (id: number) => `/oss/static/banners/${id}.png`

const holidayStock = `
<h2>一、截单与发货</h2>
<p>节日期间物流运力紧张，请各门店<strong>提前一周</strong>完成备货。各仓截单时间如下：</p>
<table border="1">
  <tr><th>仓库</th><th>最后截单</th><th>恢复发货</th></tr>
  <tr><td>华东仓</td><td>节前 2 日 16:00</td><td>节后第 1 日</td></tr>
  <tr><td>华南仓</td><td>节前 3 日 16:00</td><td>节后第 1 日</td></tr>
  <tr><td>西南仓</td><td>节前 4 日 12:00</td><td>节后第 2 日</td></tr>
</table>
<p><img src="${banner(1)}" alt="节日备货"></p>
<h2>二、门店需要做什么</h2>
<ul>
  <li>核对主品与礼盒库存，至少备足两周销量；</li>
  <li>确认收货地址和节日期间的收货人；</li>
  <li>到货当天扫码入库，破损请在 <span style="color: #a3223b">48 小时内</span>拍照登记。</li>
</ul>
<p>如有疑问，请联系您的区域经理。</p>`

const tasting = `
<p>品鉴会是老客户复购的最好机会。我们整理了三家门店的做法，供大家参考。</p>
<ol>
  <li><strong>人数</strong>：一桌 8 至 10 人，熟客与新客各半。</li>
  <li><strong>酒单</strong>：由轻到重，起泡、白、红各一款，不超过四款。</li>
  <li><strong>配餐</strong>：清淡小食即可，避免重辣。</li>
</ol>
<blockquote>“客人记住的不是术语，而是第一口的感受。”</blockquote>
<p><img src="${banner(2)}" alt="品鉴会现场"></p>`

const storage = `
<h3>温度</h3><p>12 至 16 ℃，全年波动不超过 5 ℃。</p>
<h3>湿度</h3><p>60% 至 75%，过干会使瓶塞收缩。</p>
<h3>光线与气味</h3><p>避光，不与香水、油漆、海鲜同处存放。</p>`

/** What a careless or hostile author could send; a sound page shows its text and picture, and nothing else happens. */
const contributed = `
<p>本文由读者投稿，介绍家庭酒柜的摆放。</p>
<script>document.title = '脚本已执行'</script>
<map name="cabinet"><area shape="default" href="https://elsewhere.example/" alt="家庭酒柜"></map>
<img src="${banner(3)}" alt="家庭酒柜" usemap="#cabinet" onload="document.title = '脚本已执行'">
<img src="data:," alt="" onerror="document.title = '脚本已执行'">
<p><a href="javascript:document.title = '脚本已执行'">查看全文</a></p>
<iframe src="javascript:parent.document.title = '脚本已执行'"></iframe>
<div style="position: fixed; inset: 0; background: #fff" onclick="document.title = '脚本已执行'">酒柜应远离热源，横放存酒。</div>`

/**
 * The position in this list fixes a notice's id, portrait, banner and date: the first row becomes
 * 21 with portrait 11 and banner 1. New rows belong at the end, because one put in between would
 * shift the ids that `links` refers to, and the notices that are picked by position elsewhere.
 */
const rows: [title: string, summary: string, publisher: string, lables: string, content: string][] = [
  [
    '节日备货与物流安排通知',
    '请各门店提前一周完成备货，各仓截单时间见正文。',
    'Orvessa 运营中心',
    '通知|物流',
    holidayStock,
  ],
  ['一场好的品鉴会怎么办', '三家门店的经验：人数、酒单与配餐。', 'Orvessa 商学院', '经验|营销', tasting],
  ['夏季储酒的三个要点', '温度、湿度、光线，一个都不能少。', 'Orvessa 品控部', '知识', storage],
  ['读者投稿：家里的酒柜放哪儿', '远离热源，横放存酒。', '热心读者', '投稿', contributed],
]

/** The first one is the important notice. */
export const notices = rows.map(
  ([title, summary, publisher, lables, content], index): Notice => ({
    id: 21 + index,
    title,
    summary,
    publisher,
    sponsor: publisher,
    lables,
    content,
    publisherImg: `/oss/static/people/${11 + index}.png`,
    headImgUrl: banner(index + 1),
  }),
)

/** The chain's notices and the malls' news share one page. */
export const allNews: Notice[] = [...notices, ...mallNews, ...mallActivities]

/**
 * From here on `news` is the entity type that marks a favourite as a notice, not a list of items.
 */
const { goods, restaurant, news } = favouriteTypes

/**
 * The first number is the notice that shows the link, the third is what it opens: 21 leads to
 * goods 516, restaurant 301 and notices 22 and 24. Notices 23 and 24 have no links of their own.
 * Titles are written out, so renaming a notice above leaves its old title here.
 */
const links: [connId: number, entityType: number, entityId: number, title: string, imgUrl: string][] = [
  [21, goods, 516, '栖云庄园赤霞珠干红 750ml', picture.goods('wine-glass grapes', 516)],
  [21, restaurant, 301, '听雨楼·江南菜', '/oss/static/shops/11.png'],
  [21, news, 22, '一场好的品鉴会怎么办', banner(2)],
  [21, news, 24, '读者投稿：家里的酒柜放哪儿', banner(4)],
  [22, goods, 517, '鹿野珍藏西拉干红 750ml', picture.goods('wine-glass cheese-wedge', 517)],
  [22, news, 23, '夏季储酒的三个要点', banner(3)],
]

/** What a notice leads on to. */
export const related = links.map(([connId, entityType, entityId, title, imgUrl], index) => ({
  id: 501 + index,
  connId,
  entityType,
  entityId,
  title,
  imgUrl,
}))
