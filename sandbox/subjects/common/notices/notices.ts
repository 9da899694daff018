import { at, daysAgo, type Handlers, moment, number, page, refuse, text } from '../../../core'
import { favouriteMarks } from '../people/favourites'
import { type Notice, notices, related } from './noticeBoard'

const dated = ({ content, ...notice }: Notice) => ({
  ...notice,
  createTime: moment(daysAgo(notices.findIndex(({ id }) => id === notice.id) * 3, 9)),
})

export const handlers: Handlers = {
  '/subject/getImportantNotice.json': () => ({ subject: dated(at(notices, 0)) }),
  '/subject/getSubject.json'(call) {
    const notice = notices.find(({ id }) => id === number(call.params.id)) ?? refuse('资讯不存在或已下架')
    return { subject: { ...dated(notice), content: notice.content, ...favouriteMarks(call, 4, notice.id) } }
  },
  '/subject/getSubjectList.json'(call) {
    const found = notices.filter(({ title }) => title.includes(text(call.params.title)))
    const rows = page(found, call.params).dataList
    return {
      subjectList: rows.map(notice => ({ ...dated(notice), ...favouriteMarks(call, 4, notice.id) })),
    }
  },
  '/connentity/getConnEntityList.json'(call) {
    const rows = related.filter(({ connId }) => connId === number(call.params.connId))
    return {
      list: rows.map(entry => ({ ...entry, ...favouriteMarks(call, entry.entityType, entry.entityId) })),
    }
  },
}
