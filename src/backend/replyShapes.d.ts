/** Made at build time from the types in `records/`, by `scripts/replyShapes.ts`. */
declare module 'virtual:reply-shapes' {
  /** A number, a text, a yes or no, or the record at this index of `shapes`. A list has the shape of its rows. */
  export type Shape = 'number' | 'text' | 'flag' | number

  export interface Tables {
    /** The shape of each path's `answers`. */
    paths: Record<string, Shape>
    /** The fields of each record; `*` stands for any name. */
    shapes: Record<string, Shape>[]
  }

  /** Absent in a build, which has them in the file `shapes.json`. */
  const tables: Tables | undefined
  export default tables
}
