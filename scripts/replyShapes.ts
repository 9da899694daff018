import { readdirSync } from 'node:fs'
import { resolve } from 'node:path'
import ts from 'typescript'
import type { Plugin } from 'vite'

const name = 'virtual:reply-shapes'
const records = 'src/backend/records'
const callsFile = 'src/backend/calls.ts'

/** Tells the app which fields of each reply are numbers and which are text, as `records/` types them. */
export function replyShapes(): Plugin {
  return {
    name: 'reply-shapes',
    resolveId: { filter: { id: new RegExp(`^${name}$`) }, handler: () => `\0${name}` },
    load: {
      filter: { id: new RegExp(`^\0${name}$`) },
      handler() {
        const source = JSON.stringify(readShapes())
        if (this.environment.mode !== 'build') return `export default ${source}`
        // The first page is drawn without them: they travel while it is set up.
        this.emitFile({ type: 'asset', fileName: 'shapes.json', source })
        return 'export default undefined'
      },
    },
    // Record files hold only types, so the development server doesn't know that the app depends on them.
    hotUpdate({ file }) {
      const module = this.environment.moduleGraph.getModuleById(`\0${name}`)
      if (module && file.startsWith(resolve(records))) return [module]
    },
  }
}

function typesOfCalls() {
  const files = readdirSync(records, { recursive: true, encoding: 'utf8' })
    .filter(file => file.endsWith('.ts'))
    .map(file => `${records}/${file}`)
  const program = ts.createProgram([callsFile, ...files], {
    strict: true,
    noResolve: true,
    lib: ['lib.es5.d.ts'],
    types: [],
    module: ts.ModuleKind.ESNext,
    moduleResolution: ts.ModuleResolutionKind.Bundler,
    paths: { '@/*': [resolve('src/*')] },
  })
  const checker = program.getTypeChecker()
  const calls = program.getSourceFile(callsFile)?.statements.find(ts.isInterfaceDeclaration)
  if (!calls) throw new Error(`${callsFile} declares no calls`)
  return { checker, calls: checker.getTypeAtLocation(calls).getProperties() }
}

type Shape = 'number' | 'text' | 'flag' | number

/** Returns the tables that `src/backend/replyShapes.d.ts` describes. */
function readShapes() {
  const { checker, calls } = typesOfCalls()
  const shapes: Record<string, Shape>[] = []
  const visited: ts.Type[][] = []

  /** What a value can be, with lists standing for their rows. */
  function alternatives(type: ts.Type): ts.Type[] {
    if (type.isUnion()) return type.types.flatMap(alternatives)
    const row = checker.isArrayLikeType(type) && type.getNumberIndexType()
    if (row) return alternatives(row)
    return type.flags & (ts.TypeFlags.Undefined | ts.TypeFlags.Null) ? [] : [type]
  }

  function shapeOf(types: ts.Type[]): Shape | undefined {
    const all = types.flatMap(alternatives)
    const allAre = (flags: ts.TypeFlags) => all.every(type => type.flags & flags)
    // Words such as "Y" and "N" can't come as numbers.
    if (all.every(type => type.isStringLiteral() && !/^\d/.test(type.value))) return undefined
    if (allAre(ts.TypeFlags.NumberLike)) return 'number'
    if (allAre(ts.TypeFlags.StringLike)) return 'text'
    if (allAre(ts.TypeFlags.BooleanLike)) return 'flag'
    return allAre(ts.TypeFlags.Object | ts.TypeFlags.Intersection) ? indexOf(all) : undefined
  }

  /** A record gets its place before its fields are read, since it may contain itself. */
  function indexOf(objects: ts.Type[]) {
    const isSame = (other: ts.Type[]) =>
      other.length === objects.length && other.every(type => objects.includes(type))
    const known = visited.findIndex(isSame)
    if (known >= 0) return known
    const index = visited.push(objects) - 1
    const fields = new Map([['*', objects.flatMap(type => type.getStringIndexType() ?? [])]])
    for (const field of objects.flatMap(type => type.getProperties()))
      fields.set(field.name, [...(fields.get(field.name) ?? []), checker.getTypeOfSymbol(field)])
    shapes[index] = shapesOf(fields)
    return index
  }

  function shapesOf(named: Map<string, ts.Type[]>) {
    const found: Record<string, Shape> = {}
    for (const [key, types] of named) {
      const shape = shapeOf(types)
      if (shape !== undefined) found[key] = shape
    }
    return found
  }

  function answersOf(call: ts.Symbol) {
    const answers = checker.getTypeOfSymbol(call).getProperty('answers')
    return answers ? [checker.getTypeOfSymbol(answers)] : []
  }

  const paths = shapesOf(new Map(calls.map(call => [call.name, answersOf(call)])))
  return { paths, shapes }
}
