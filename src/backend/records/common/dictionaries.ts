/**
 * Types the entries behind one `dictCode`, merging their call into `Calls`.
 */
export interface DictItem {
  itemValue: string
  itemText: string
}

declare module '../../calls' {
  interface Calls {
    '/sys/selectDictItemList.json': { asks: { dictCode: string }; answers: { list?: DictItem[] } }
  }
}
