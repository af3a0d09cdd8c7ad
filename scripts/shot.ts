/** `npm run shot`: pictures of a screen or sheet in a lived-in wallet. Without a target it prints how it is used. */
import {createHash} from 'node:crypto'
import {resolve} from 'node:path'
import {buildRoots} from '../tests/buildApps'
import {findChromium} from './chromium'
import {readCommand, USAGE} from './shot/readCommand'

const args = process.argv.slice(2)
const command = readCommand(args)
if (!command) {
  console.log(USAGE)
  process.exit(1)
}

// Each takes seconds, most of it to load its code.
const [, browser, world] = await Promise.all([
  buildRoots(),
  import('@playwright/test').then(it => it.chromium.launch({executablePath: findChromium()})),
  import('../tests/wallet/startWorld').then(it => it.startWorld()),
])
try {
  const {shoot} = await import('./shot/shoot')
  const context = await browser.newContext({
    viewport: command.size,
    deviceScaleFactor: 1.5,
    reducedMotion: 'reduce',
    permissions: ['clipboard-read', 'clipboard-write'],
  })
  await shoot(await context.newPage(), world, command, resolve('.local/shots', command.name ?? nameOf(command.target)))
} finally {
  await Promise.all([browser.close(), world.stop()])
}

/** The same command replaces its own picture, and no other. */
function nameOf(target: string) {
  const variant = args.length > 1 ? `-${createHash('sha256').update(args.join('\n')).digest('hex').slice(0, 6)}` : ''
  return `${target.replace(':', '-')}${variant}`
}
