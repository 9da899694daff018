/** A picture that leads somewhere, as the server defines it. */
export interface LinkItem {
  imgUrl?: string
  /** What the picture says, for those who cannot see it. */
  title?: string
  linkType?: number | string
  wechatUrl?: string
  /** Another mini program to open. */
  wechatAppid?: string
  /** The ids of the chosen records, each with a comma before and after it. */
  mainExt?: string
}
