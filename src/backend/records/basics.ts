/**
 * Ids are numbers in records, and text when they come from an address or have more digits than a number holds. So they
 * are compared with `isSameId`, and never made into numbers.
 */
export type Id = number | string

export type Flag = 'Y' | 'N'

/** A call that asks for nothing, and of whose `data` nothing is read. */
export type Plain = { answers: unknown }

export interface Paging {
  curPage?: number
  pageSize?: number
}

export interface Page<Row> {
  dataList?: Row[]
  totalCount: number
}
