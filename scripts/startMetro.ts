import {once} from 'node:events'
import {setTimeout as wait} from 'node:timers/promises'
import {listen} from '../local-network/http/listen'
import {buildAhead, read} from './buildAhead'
import {start} from './run'
import type {Settings} from './settings'

export interface Metro {
  url: string
  /** Settles when the bundler has ended. */
  ended: Promise<unknown>
}

/** Starts the bundler, which serves the app and reloads it when its source changes. Ready when the app is built. */
export async function startMetro(preferred: number, settings: Partial<Settings>): Promise<Metro> {
  const pageSettings = JSON.stringify(settings)
  for (let from = preferred; ; ) {
    const port = await freePort(from)
    const url = `http://127.0.0.1:${port}`
    const bundler = start('expo', ['start', '--offline', '--port', String(port)], {
      env: {
        EXPO_NO_TELEMETRY: '1',
        // No download of debugging tools, which would go on after Ctrl-C.
        EXPO_UNSTABLE_HEADLESS: '1',
        FERNO_PAGE_SETTINGS: pageSettings,
      },
    })
    const ended = once(bundler, 'exit')
    if (await Promise.race([ended.then(() => false), buildApp(url, pageSettings)])) return {url, ended}
    // Somebody else may have taken the port in the meantime. If not, the bundler has said what is wrong.
    if ((await freePort(port)) === port) throw new Error('the bundler ended before it served the app')
    from = port + 1
  }
}

async function freePort(preferred: number) {
  const server = await listen(preferred)
  await server.close()
  return server.port
}

async function buildApp(url: string, pageSettings: string): Promise<true> {
  // Until it knows these settings, another bundler may still answer at this address.
  while (!(await read(`${url}/settings.js`)).includes(pageSettings)) await wait(200)
  console.log('Building the app. The first time this takes a minute or more.')
  await buildAhead(url)
  return true
}
