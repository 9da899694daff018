/** What the operator's pages are made of. */
import type { FrameworkItem, TemplateRow } from '../../../../src/backend/records/common/widgets'
import type { Sent } from '../../../core'
import { picture } from '../../../picture'

/** A widget as the operator has set it up. */
export interface Template extends Omit<FrameworkItem, 'id' | 'array'> {
  templateId: string
  /** What the operator has put into it. */
  rows?: Sent<TemplateRow>[]
  /** Narrows the goods or offers that it lists. */
  only?: { withPoints?: boolean; shopId?: number }
}

export interface Definition {
  name: string
  hasAdvert?: boolean
  templates: Template[]
}

/**
 * `more` is spread last, so a caller can replace the count, the style or even the rows that the
 * builders below fill in. `widget('cube', 32)` gives `styleType` 'template32' and a `count` of 0.
 */
export const widget = (templateId: string, layout: number, more: Partial<Template> = {}): Template => ({
  templateId,
  styleType: `template${layout}`,
  count: 0,
  ...more,
})

/** A picture that leads somewhere. `to` is an address, or the link's own fields. */
export type Sign = [look: string, title: string, subline: string, to: string | { linkType: number }]

/**
 * A plain string becomes the row's `wechatUrl`. An object is returned as it is, so its fields end
 * up on the row itself when the callers spread it.
 */
const target = (to: Sign[3]) => (typeof to === 'string' ? { wechatUrl: to } : to)

/**
 * The size for any slide layout that `slideSizes` doesn't list: layout 2, for one, gets pictures
 * of 750 by 700.
 */
const tall: Size = [750, 700]
const slideSizes: Record<number, Size> = {
  1: [732, 426],
  3: [580, 426],
  5: [750, 320],
  6: [580, 426],
  8: [280, 200],
}

/**
 * Each sign becomes one row, in the order given, and its place is handed to the picture as well.
 * Unlike `cube`, no sign is dropped here, since a layout without a size of its own falls back to
 * `tall`.
 */
export const slides = (layout: number, signs: Sign[], more?: Partial<Template>) =>
  widget('imgSlide', layout, {
    rows: signs.map(([look, title, subline, to], nth) => ({
      title,
      imgUrl: picture.slide(slideSizes[layout] ?? tall, look, title, subline, nth),
      ...target(to),
    })),
    ...more,
  })

type Size = [width: number, height: number]

/**
 * All entries are the same tuple, not copies of it, so a size must never be changed in place.
 */
const times = (count: number, size: Size) => Array.from({ length: count }, () => size)

/**
 * Sizes by layout, then by the place of the sign, so the order within a list matters: in layout 5
 * the first sign gets the cell of 375 by 600 and the next two get 375 by 300. Its length is also
 * the number of signs that `cube` takes.
 */
export const cellSizes: Record<number, Size[]> = {
  1: times(2, [375, 600]),
  2: times(3, [250, 600]),
  3: times(4, [188, 600]),
  4: times(4, [375, 300]),
  5: [[375, 600], ...times(2, [375, 300])],
  13: [[375, 300], ...times(2, [188, 300]), ...times(2, [375, 300])],
  33: times(2, [375, 375]),
  34: times(3, [250, 250]),
  35: [
    [250, 250],
    [500, 250],
  ],
}

/**
 * Rows are numbered from 1 in `type`. The layout is added to the place for the picture's last
 * argument, so the first sign of layout 4 passes 4 and that of layout 5 passes 5.
 */
export const cube = (layout: number, signs: Sign[], more?: Partial<Template>) =>
  widget('cube', layout, {
    rows: signs.flatMap(([look, title, subline, to], nth) => {
      const size = cellSizes[layout]?.[nth]
      // An empty array makes `flatMap` leave the sign out. Three signs in layout 1, which has two
      // cells, give two rows; a layout that `cellSizes` lacks gives none.
      if (!size) return []
      return {
        type: nth + 1,
        title,
        imgUrl: picture.cell(size, look, title, subline, nth + layout),
        ...target(to),
      }
    }),
    ...more,
  })

export type Entry = [look: string, title: string, to: Sign[3]]

/** Eight small entries, in two rows. */
export const menu = (entries: Entry[], more?: Partial<Template>) =>
  widget('cube', 32, {
    rows: entries.map(([look, title, to], nth) => ({
      type: nth + 1,
      title,
      imgUrl: picture.entry(look, title, nth),
      ...target(to),
    })),
    ...more,
  })

/**
 * The text travels as the single row of the widget; passing `rows` in `more` would replace it.
 */
export const richText = (textContent: string, more?: Partial<Template>) =>
  widget('richText', 1, { rows: [{ textContent }], ...more })

export const search = (link: string) => widget('search', 1, { rows: [{ link }] })

type Tab = [mainId: number, name: string, lable: string]

/** A tab's `mainId` is a category of goods, a tag of shops, or a board of news. */
const tabs: Record<string, Tab[]> = {
  commodity: [
    [1, '全部', '猜你喜欢'],
    [10, '生鲜食品', '产地直送'],
    [20, '家居生活', '品质好物'],
    [30, '服饰配件', '当季新款'],
    [40, '数码玩具', ''],
    [60, '图书文具', '即将上架'],
  ],
  mall: [
    [1, '餐饮美食', '吃点好的'],
    [2, '服饰鞋包', '焕新衣橱'],
    [3, '生活家居', '把家变美'],
    [4, '亲子娱乐', '周末遛娃'],
  ],
  information: [
    [1, '商场资讯', '新鲜事'],
    [2, '活动预告', '别错过'],
  ],
}

/**
 * `childType` picks the list of tabs and is also sent along with the widget. A name that `tabs`
 * doesn't know leaves `rows` undefined instead of failing. Each `mainId` doubles as the row's
 * `id`, so it has to be unique within its list.
 */
export const category = (layout: number, childType: string, more?: Partial<Template>) =>
  widget('category', layout, {
    childType,
    rows: tabs[childType]?.map(([mainId, name, lable]) => ({ id: mainId, mainId, name, lable })),
    ...more,
  })
