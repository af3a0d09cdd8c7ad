import sirv from 'sirv'
import {listen} from '../local-network/http/listen'
import type {Settings} from './settings'

interface Options {
  /** What the browser build left. */
  folder: string
  /** The next free one if it is taken, any if it is 0. */
  port: number
  /** Replace the ones that were built in. */
  settings?: Partial<Settings>
  /** Runs in the page before the app. */
  script?: string
}

/** Serves a built app. */
export async function serveApp({folder, port, settings = {}, script = ''}: Options) {
  const files = sirv(folder, {single: true, etag: true})
  const server = await listen(port)
  server.answerWith((request, response) => {
    if (request.url !== '/settings.js') return files(request, response)
    response.setHeader('content-type', 'text/javascript')
    response.end(`globalThis.fernoSettings = ${JSON.stringify(settings)}\n${script}`)
  })
  return server
}
