import {get, type ServerResponse} from 'node:http'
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
  /** Address of the bundler that has the files which the folder lacks. */
  bundler?: string
}

/** Serves a built app. */
export async function serveApp({folder, port, settings = {}, script = '', bundler}: Options) {
  const files = sirv(folder, {single: true, ignores: ['^/assets/'], etag: true})
  const server = await listen(port)
  server.answerWith((request, response) => {
    const otherwise = bundler ? () => passOn(`${bundler}${request.url}`, response) : undefined
    if (request.url !== '/settings.js') return files(request, response, otherwise)
    response.setHeader('content-type', 'text/javascript')
    response.end(`globalThis.fernoSettings = ${JSON.stringify(settings)}\n${script}`)
  })
  return server
}

function passOn(url: string, response: ServerResponse) {
  get(url, answer => answer.pipe(response.writeHead(answer.statusCode ?? 502, answer.headers))).on('error', error =>
    response.destroy(error),
  )
}
