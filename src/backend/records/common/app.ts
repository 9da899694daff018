/** The newest version of the app. */
export interface VersionData {
  version?: number | string
  versionName?: string
  updateContent?: string
  url?: string
  /** 1 when nobody may stay with an older version. */
  forceUpdate?: number
}

declare module '../../calls' {
  interface Calls {
    '/sys/getAppData.json': {
      asks: { version?: number | string; type?: number; ceviceType?: string }
      answers: { versionData?: VersionData }
    }
    '/upload/uploadFile.json': { answers: { src: string } }
  }
}
