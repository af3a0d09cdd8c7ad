/**
 * `npm run uncompiled [folder…]`: names the components and hooks that the React compiler gives up on, and why. They
 * work, but nothing in them is memoised.
 */
import {readdirSync, readFileSync} from 'node:fs'
import type {LoggerEvent} from 'babel-plugin-react-compiler'
import {compileReact, mayHoldReact} from './reactCompiler'

const given = process.argv.slice(2)
const files = (given.length ? given : ['src'])
  .flatMap(folder => readdirSync(folder, {recursive: true, encoding: 'utf8'}).map(name => `${folder}/${name}`))
  .filter(path => /\.tsx?$/.test(path))
  .map(path => ({path, source: readFileSync(path, 'utf8')}))

let compiled = 0
const reasons = new Map<string, string>()
for (const {path, source} of files) {
  // The directive says that somebody has decided so.
  if (!mayHoldReact(path, source) || source.includes("'use no memo'")) continue
  await compileReact(path, source, {logEvent: (_, event) => note(path, event)})
}
for (const [place, reason] of reasons) console.log(`${place}  ${reason}`)
console.log(`React compiler: ${compiled} compiled, ${reasons.size} left uncompiled`)

function note(path: string, event: LoggerEvent) {
  if (event.kind === 'CompileSuccess') compiled++
  if (event.kind !== 'CompileError' && event.kind !== 'PipelineError') return
  reasons.set(`${path}:${event.fnLoc?.start.line}`, event.kind === 'CompileError' ? event.detail.reason : event.data)
}
