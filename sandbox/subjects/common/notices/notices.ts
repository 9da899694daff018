/*
 * Answers requests for one notice, for lists of them and for the entries connected to one. Dates
 * are not stored: `dated` works them out from an item's place on its board and also removes the
 * body, which a single notice gets back. Rows for a caller then receive that caller's favourite
 * marks.
 */
import { favouriteTypes } from '../../../../src/backend/records/common/favourites'
import { at, type Call, daysAgo, type Handlers, moment, number, page, refuse, text } from '../../../core'
import { aboutUs, helpTexts } from '../../member/help/texts'
import { selected } from '../malls/selections'
import { favouriteMarks } from '../people/favourites'
import { activityNewsOf, mallActivities, mallNews, newsOf } from './mallNews'
import { allNews, type Notice, notices, related } from './noticeBoard'

/** Each board has its newest first. */
const placeOf = (id: number) =>
  Math.max(...[notices, mallNews, mallActivities].map(board => board.findIndex(one => one.id === id)))

/**
 * The first on a board is dated today, the third six days ago. Boards that lack the id give -1, so
 * the maximum in placeOf is the place on the one that has it.
 */
const dated = ({ content, ...notice }: Notice) => ({
  ...notice,
  createTime: moment(daysAgo(placeOf(notice.id) * 3, 9, 30)),
})

export const newsRow = (notice: Notice, call: Call) => ({
  ...dated(notice),
  ...favouriteMarks(call, favouriteTypes.news, notice.id),
})

/** What the operator has picked for members: their news (9), and articles (10). */
const picked: Record<number, Notice[]> = { 9: mallNews, 10: [...mallActivities, ...notices.slice(1, 3)] }

/**
 * Puts the connId in front of the item's id to keep rows apart: item 31 under 9 becomes 931,
 * notice 22 under 10 becomes 1022. An unknown connId gives an empty list.
 */
const picks = (connId: unknown) =>
  (picked[number(connId)] ?? []).map(dated).map(({ id, title, summary, headImgUrl, createTime }) => ({
    id: number(connId) * 100 + id,
    entityType: favouriteTypes.news,
    entityId: id,
    title,
    summarry: summary,
    imgUrl: headImgUrl,
    createTime,
  }))

export const handlers: Handlers = {
  '/subject/getImportantNotice.json': () => ({ subject: dated(at(notices, 0)) }),
  '/subject/getSubject.json'(call) {
    // Answered before the search, because this text is not part of allNews.
    if (number(call.params.id) === aboutUs.id) return { subject: aboutUs }
    const notice = allNews.find(({ id }) => id === number(call.params.id)) ?? refuse('资讯不存在或已下架')
    return { subject: { ...newsRow(notice, call), content: notice.content } }
  },
  '/subject/getSubjectList.json'(call) {
    const { from, marketId, mainId, title, type, remarks } = call.params
    // Help texts share this endpoint; they return here, unpaged and without favourite marks.
    if (number(type) === 2) return { subjectList: helpTexts(remarks) }
    const usual = from === 'hd' ? activityNewsOf(marketId) : from === 'fx' ? newsOf(marketId) : notices
    // The title is matched before paging, so that pages are cut from the matches alone.
    const found = selected('news', mainId, allNews, usual).filter(one => one.title.includes(text(title)))
    return { subjectList: page(found, call.params).dataList.map(notice => newsRow(notice, call)) }
  },
  '/connentity/getConnEntityList.json'(call) {
    const { connId, connType } = call.params
    // Type 5 asks for the operator's picks, a page at a time; other types get the links of the
    // notice, unpaged.
    const rows =
      number(connType) === 5
        ? page(picks(connId), call.params).dataList
        : related.filter(entry => entry.connId === number(connId))
    return {
      list: rows.map(entry => ({ ...entry, ...favouriteMarks(call, entry.entityType, entry.entityId) })),
    }
  },
}
