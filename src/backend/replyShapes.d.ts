/** Made at build time from the types in `records/`, by `scripts/replyShapes.ts`. */
declare module 'virtual:reply-shapes' {
  /** A number, a text, or the record at this index of `shapes`. A list has the shape of its rows. */
  export type Shape = 'number' | 'text' | number

  const tables: {
    /** The shape of each path's `answers`. */
    paths: Record<string, Shape>
    /** The fields of each record; `*` stands for any name. */
    shapes: Record<string, Shape>[]
  }
  export default tables
}
