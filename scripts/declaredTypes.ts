import { createHash } from 'node:crypto'
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'
import type * as TypeScript from 'typescript'
import type { Plugin } from 'vite'
import { PLAIN } from '../src/commands/declared.ts'

const file = (path: string) => fileURLToPath(new URL(path, import.meta.url)).replaceAll('\\', '/')
const source = file('../src/')
const commands = `${source}commands/`
const kept = file('../node_modules/.cache/declaredTypes.json')

/** By file name: what was kept holds wherever the project lies. */
type Texts = Record<string, string>

/** The modules of commands, with what their replies are declared to be written into the calls that leave it out. */
function writeDeclared(ts: typeof TypeScript, paths: string[]): Texts {
  const options: TypeScript.CompilerOptions = {
    strict: true,
    noEmit: true,
    types: [],
    lib: ['lib.es5.d.ts'],
    module: ts.ModuleKind.ESNext,
    target: ts.ScriptTarget.ESNext,
  }
  const host = ts.createCompilerHost(options)
  // Records lean on tables at most, never on what draws pages: that would take seconds.
  host.resolveModuleNameLiterals = (names, from) =>
    names.map(({ text }) => {
      const resolvedFileName = text.startsWith('./')
        ? join(dirname(from), `${text}.ts`)
        : text.startsWith('@/util/')
          ? `${source}${text.slice(2)}.ts`
          : ''
      return { resolvedModule: ts.sys.fileExists(resolvedFileName) ? { resolvedFileName, extension: ts.Extension.Ts } : undefined }
    })
  const program = ts.createProgram(paths, options, host)
  const checker = program.getTypeChecker()

  function writeModule(module: TypeScript.SourceFile): string {
    const rows = new Map<TypeScript.Type, string>()
    const unfinished = new Set<string | undefined>()
    const written: string[] = []

    function nameRow(type: TypeScript.Type): string {
      const known = rows.get(type)
      if (known) return known
      const name = `$row${rows.size}`
      rows.set(type, name)
      unfinished.add(name)
      const fields = checker.getPropertiesOfType(type).flatMap((field) => {
        const kind = kindOf(checker.getTypeOfSymbol(field))
        if (kind === String(PLAIN.any)) return []
        // A row that holds rows like itself names itself before it is there.
        const isOwn = unfinished.has(/\$row\d+/.exec(kind)?.[0])
        return isOwn ? `get ${field.name}(){return ${kind}}` : `${field.name}:${kind}`
      })
      unfinished.delete(name)
      written.push(`const ${name}={${fields.join()}};`)
      return name
    }

    function kindOf(type: TypeScript.Type): string {
      const all = type.isUnion() ? type.types : [type]
      const has = (flag: TypeScript.TypeFlags) => all.some(({ flags }) => flags & flag)
      const hasNull = has(ts.TypeFlags.Null)
      const hasUndefined = has(ts.TypeFlags.Undefined)
      const parts = all.filter(
        (part) => !(part.flags & (ts.TypeFlags.Null | ts.TypeFlags.Undefined)) && !(part.isStringLiteral() && part.value === ''),
      )
      const are = (flag: TypeScript.TypeFlags) => parts.length > 0 && parts.every(({ flags }) => flags & flag)
      const plain = (kind: number) => String(kind | (hasUndefined ? PLAIN.optional : 0) | (hasNull ? 0 : PLAIN.notNull))

      if (are(ts.TypeFlags.NumberLike)) return plain(PLAIN.number)
      if (are(ts.TypeFlags.StringLike)) return plain(PLAIN.text)
      if (are(ts.TypeFlags.NumberLike | ts.TypeFlags.StringLike)) return plain(PLAIN.decimal)
      const [part, another] = parts
      if (!part || another || !are(ts.TypeFlags.Object | ts.TypeFlags.Intersection)) return String(PLAIN.any)
      const entry = checker.getIndexInfosOfType(part)[0]?.type
      if (!entry) return nameRow(part)
      return `[${kindOf(entry)}${checker.isArrayType(part) && !hasNull && !hasUndefined ? ',1' : ''}]`
    }

    const additions: [at: number, text: string][] = []
    function visit(node: TypeScript.Node): void {
      ts.forEachChild(node, visit)
      if (!ts.isCallExpression(node)) return
      const expected = checker.getResolvedSignature(node)?.parameters[node.arguments.length]
      const type = expected && checker.getNonNullableType(checker.getTypeOfSymbol(expected))
      if (type?.symbol?.name !== 'Declared') return
      const last = node.arguments.at(-1)
      const kind = kindOf(checker.getTypeArguments(type as TypeScript.TypeReference)[0]!)
      if (kind !== String(PLAIN.any)) additions.push(last ? [last.end, `,${kind}`] : [node.end - 1, kind])
    }
    visit(module)
    let text = module.text
    for (const [at, addition] of additions.toReversed()) text = text.slice(0, at) + addition + text.slice(at)
    // All in the first line, so that the others keep their numbers.
    return written.join('') + text
  }

  return Object.fromEntries(paths.map((path) => [path.slice(commands.length), writeModule(program.getSourceFile(path)!)]))
}

/** The modules as they were written last: reading all types takes a second. */
function readKept(stamp: string): Texts | undefined {
  try {
    const { stamp: of, texts } = JSON.parse(readFileSync(kept, 'utf8')) as { stamp: string; texts: Texts }
    return of === stamp ? texts : undefined
  } catch {
    return undefined
  }
}

async function declaredModules(): Promise<Texts> {
  const paths = readdirSync(commands)
    .filter((name) => /^\w+\.ts$/.test(name))
    .map((name) => commands + name)
  const hash = createHash('sha256')
  for (const path of [...paths, fileURLToPath(import.meta.url)]) hash.update(readFileSync(path))
  const stamp = hash.digest('hex')
  const known = readKept(stamp)
  if (known) return known
  const texts = writeDeclared((await import('typescript')).default, paths)
  mkdirSync(dirname(kept), { recursive: true })
  writeFileSync(kept, JSON.stringify({ stamp, texts }))
  return texts
}

/**
 * Replies hold what their types declare, because what these say is written into the calls that expect a `Declared<Type>`:
 * `command<Search, OrderRecord[]>('page_order')` becomes `command('page_order', [{ orderId: 1, … }])`.
 */
export function declaredTypes(): Plugin {
  let modules: Promise<Texts> | undefined
  return {
    name: 'declared-types',
    enforce: 'pre',
    async transform(_, id) {
      if (!id.startsWith(commands)) return
      modules ??= declaredModules()
      const code = (await modules)[id.slice(commands.length)]
      return code && { code, map: null }
    },
    watchChange: (id) => void (id.startsWith(commands) && (modules = undefined)),
  }
}
