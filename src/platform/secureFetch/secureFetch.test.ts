/*
 * Checks with real local servers that requests follow no redirect, with a stubbed `fetch` that
 * they leave out cookies, and with a table how picture addresses are moved to https.
 */
import {createServer, type RequestListener, type Server} from 'node:http'
import {afterEach, expect, it, onTestFinished, vi} from 'vitest'
import {overTls, secureFetch} from '.'

const servers: Server[] = []

async function serve(answer: RequestListener): Promise<string> {
  const server = createServer(answer)
  servers.push(server)
  // Port 0 lets the system pick a free one, which is known only once the server listens.
  await new Promise<void>(ready => server.listen(0, '127.0.0.1', ready))
  const address = server.address()
  return `http://127.0.0.1:${typeof address === 'object' ? address?.port : ''}`
}

afterEach(() => {
  // `splice(0)` also empties the list, so no server is closed twice.
  for (const server of servers.splice(0)) server.close()
})

it('takes no request to where a server sends it on', async () => {
  const reached: (string | undefined)[] = []
  const other = await serve((request, response) => {
    reached.push(request.method)
    response.end()
  })
  // 307 keeps the method and the body, so following it would hand on the whole POST.
  const first = await serve((_, response) => response.writeHead(307, {location: other}).end())
  await expect(secureFetch(first, {method: 'POST', body: 'a signed transaction'})).rejects.toThrow()
  expect(reached).toEqual([])
  // Asked directly the second server answers, so it was not out of reach before.
  expect((await secureFetch(other)).status).toBe(200)
  // Here `localhost:80` is a user name and password, and the host is shop.test.
  await expect(secureFetch('http://localhost:80@shop.test/')).rejects.toThrow('encrypted')
})

it('tells no server which web pages the person has signed in to', async () => {
  const fetch = vi.fn(async () => new Response())
  vi.stubGlobal('fetch', fetch)
  onTestFinished(() => void vi.unstubAllGlobals())
  await secureFetch('https://api.test')
  expect(fetch).toHaveBeenCalledWith('https://api.test', expect.objectContaining({credentials: 'omit'}))
})

it.each([
  ['http://shop.test/icon.png', 'https://shop.test/icon.png'],
  ['HTTP://localhost.shop.test', 'https://localhost.shop.test'],
  ['http://localhost:80@shop.test/', 'https://localhost:80@shop.test/'],
  ['http://127.0.0.1:8081/icon.png', 'http://127.0.0.1:8081/icon.png'],
  ['data:image/png;base64,http:', 'data:image/png;base64,http:'],
])('loads the picture %s from %s', (named, loaded) => {
  expect(overTls(named)).toBe(loaded)
})
