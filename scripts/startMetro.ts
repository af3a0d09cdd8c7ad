import type {ChildProcess} from 'node:child_process'
import {once} from 'node:events'
import {setTimeout as wait} from 'node:timers/promises'
import {listen} from '../local-network/http/listen'
import {start} from './run'
import type {Settings} from './settings'

export interface Metro {
  url: string
  /** Settles when the bundler has ended, by itself or through `stop`. */
  ended: Promise<unknown>
  stop(): void
}

/** Starts the bundler, which serves the app and reloads it when its source changes. Ready when the app is built. */
export async function startMetro(preferred: number, settings: Partial<Settings>): Promise<Metro> {
  for (let from = preferred; ; ) {
    const port = await freePort(from)
    const process = spawnMetro(port, settings)
    const url = `http://127.0.0.1:${port}`
    if (await isReady(url, process)) {
      const ended = process.exitCode === null ? once(process, 'exit') : Promise.resolve()
      return {url, ended, stop: () => void process.kill('SIGTERM')}
    }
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

function spawnMetro(port: number, settings: Partial<Settings>) {
  return start('expo', ['start', '--offline', '--port', String(port)], {
    env: {EXPO_NO_TELEMETRY: '1', FERNO_PAGE_SETTINGS: JSON.stringify(settings)},
  })
}

/** Asks for the page and its scripts once, which builds them, so that the first visitor does not wait. */
async function isReady(url: string, bundler: ChildProcess) {
  while (bundler.exitCode === null) {
    const page = await read(url)
    const entry = page?.match(/<script src="([^"]+\.bundle[^"]*)"/)?.[1]
    if (entry) {
      const script = await read(url + entry.replaceAll('&amp;', '&'))
      const app = script?.match(/"(\/src\/app\/[^"]+\.bundle[^"]*)"/)?.[1]
      if (app) await read(url + app)
      return bundler.exitCode === null
    }
    await wait(200)
  }
  return false
}

async function read(url: string) {
  try {
    return await (await fetch(url)).text()
  } catch {
    return undefined
  }
}
