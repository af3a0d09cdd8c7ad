import {execFileSync} from 'node:child_process'
import {mkdtempSync, readFileSync, rmSync} from 'node:fs'
import {tmpdir} from 'node:os'
import {join} from 'node:path'

/**
 * Prints Lucide icons as lines for `src/ui/icons/glyphs.ts`: `npx tsx scripts/glyph.ts trash pencil`.
 * Every drawing becomes one path, so that an icon is one node on the screen.
 */

type Attributes = Record<string, string>
type Shape = [kind: string, attributes: Attributes]

const round = (value: number) => String(Number(value.toFixed(3)))

function pathOf([kind, attributes]: Shape): string {
  const at = (name: string) => Number(attributes[name] ?? 0)
  switch (kind) {
    case 'path':
      return startAbsolute(attributes.d ?? '')
    case 'circle': {
      const r = round(at('r'))
      return `M${round(at('cx') - at('r'))} ${at('cy')}a${r} ${r} 0 1 0 ${round(2 * at('r'))} 0a${r} ${r} 0 1 0 ${round(-2 * at('r'))} 0`
    }
    case 'line':
      return `M${at('x1')} ${at('y1')}L${at('x2')} ${at('y2')}`
    case 'rect': {
      const r = at('rx')
      const corner = (x: number, y: number) => `a${r} ${r} 0 0 1 ${x} ${y}`
      const [width, height] = [at('width') - 2 * r, at('height') - 2 * r].map(round)
      return `M${round(at('x') + r)} ${at('y')}h${width}${corner(r, r)}v${height}${corner(-r, r)}h-${width}${corner(-r, -r)}v-${height}${corner(r, -r)}z`
    }
    case 'polyline':
      return `M${attributes.points}`
    case 'polygon':
      return `M${attributes.points}z`
    default:
      throw new Error(`no rule for <${kind}>`)
  }
}

/** A path may begin relative to the origin. Behind another path it would begin relative to that one's end. */
function startAbsolute(d: string): string {
  // "1.5.5" is two numbers.
  const number = String.raw`[\s,]*(-?(?:\d*\.\d+|\d+))`
  const [, x, y, rest = ''] = new RegExp(`^m${number}${number}(.*)$`).exec(d) ?? []
  if (x === undefined) return d
  return `M${x} ${y}${/^[\s,]*[-\d.]/.test(rest) ? 'l' : ''}${rest.trim()}`
}

const folder = mkdtempSync(join(tmpdir(), 'glyph-'))
try {
  const archive = execFileSync('npm', ['pack', '--silent', 'lucide-static'], {cwd: folder, encoding: 'utf8'}).trim()
  execFileSync('tar', ['xzf', archive, 'package/icon-nodes.json'], {cwd: folder})
  const icons: Record<string, Shape[]> = JSON.parse(readFileSync(join(folder, 'package/icon-nodes.json'), 'utf8'))
  for (const name of process.argv.slice(2)) {
    const shapes = icons[name]
    if (!shapes) throw new Error(`Lucide has no "${name}"`)
    const key = name.replace(/-(\w)/g, (_, letter: string) => letter.toUpperCase())
    console.log(`  ${key}: '${shapes.map(pathOf).join('')}',`)
  }
} finally {
  rmSync(folder, {recursive: true})
}
