/**
 * `npm run bench`: every file in scripts/bench measures one thing against the best alternative in the same run.
 * It exports `name`, `limit` and `run`, which gives the ratio. Words after the command choose files by name.
 */
import {spawnSync} from 'node:child_process'
import {readdirSync} from 'node:fs'
import {provideChromium} from './chromium'
import {writeSettings} from './settings'

interface Figure {
  name: string
  limit: number
  run(): Promise<number>
}

provideChromium()
writeSettings()
const wanted = process.argv.slice(2)
const files = readdirSync('scripts/bench').filter(
  file => file.endsWith('.ts') && (!wanted.length || wanted.some(word => file.includes(word))),
)
const lines: string[] = []
for (const file of files) lines.push(files.length > 1 ? measureApart(file) : await measure(file))
console.log(`\n${lines.join('\n')}`)
// A figure that has loaded the app's services leaves their timers running.
process.exit()

async function measure(file: string): Promise<string> {
  const {name, limit, run}: Figure = await import(`./bench/${file}`)
  const ratio = await run()
  const isGood = ratio <= limit
  if (!isGood) process.exitCode = 1
  return `${ratio.toFixed(2).padStart(8)}  ${isGood ? 'ok' : 'TOO SLOW'} (at most ${limit})  ${name}`
}

/** In a process of its own: the wallet that one figure has filled would be the next one's. */
function measureApart(file: string): string {
  const {status, stdout} = spawnSync(process.execPath, [...process.execArgv, 'scripts/bench.ts', file], {
    stdio: ['ignore', 'pipe', 'inherit'],
    encoding: 'utf8',
  })
  if (status !== 0) process.exitCode = 1
  return stdout.trimEnd().split('\n').at(-1) || `${file} has failed`
}
