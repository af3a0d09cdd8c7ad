/*
 * Opens an HTTP server on loopback before its real handler exists, so that its URL can be handed
 * out first. Until `answerWith` is called, requests get status 503.
 */
import {createServer, type RequestListener, type Server} from 'node:http'

export interface LocalServer {
  port: number
  url: string
  /** Until it is called, requests are told to come back later. */
  answerWith(handler: RequestListener): void
  close(): Promise<void>
}

/** Takes the wanted port or the next free one, on loopback only. Port 0 takes any. */
export async function listen(wanted: number): Promise<LocalServer> {
  let answer: RequestListener = (_, response) => response.writeHead(503, {'retry-after': '1'}).end()
  // A taken port leads to the next one, each with a new server. Any other error ends the search,
  // as does a number above 65535, which Node refuses.
  for (let port = wanted; ; port++) {
    // Looks up `answer` at each request, so a new handler takes effect at once.
    const server = createServer((request, response) => answer(request, response))
    if (!(await tryPort(server, port))) continue
    const address = server.address()
    if (!address || typeof address === 'string') throw new Error('the server has no port')
    return {
      port: address.port,
      url: `http://127.0.0.1:${address.port}`,
      answerWith: handler => {
        answer = handler
      },
      close: () => close(server),
    }
  }
}

function tryPort(server: Server, port: number) {
  return new Promise<boolean>((resolve, reject) => {
    server.once('error', (error: NodeJS.ErrnoException) => {
      if (error.code === 'EADDRINUSE') resolve(false)
      else reject(error)
    })
    server.listen(port, '127.0.0.1', () => resolve(true))
  })
}

function close(server: Server) {
  return new Promise<void>((resolve, reject) => {
    server.close(error => (error ? reject(error) : resolve()))
    // `close` alone would wait for clients that keep their connections open.
    server.closeAllConnections()
  })
}
