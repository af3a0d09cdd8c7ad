/*
 * Checks the replaced `fetch` against two servers that really listen, so a refusal cannot come
 * from a missing server.
 */
import {expect, it, onTestFinished} from 'vitest'
import {listen} from '../local-network/http/listen'

async function serve(port: number) {
  const server = await listen(port)
  onTestFinished(server.close)
  server.answerWith((_, response) => response.end())
  return server.url
}

it('lets a test reach a server of its own, but none on a fixed port', async () => {
  expect((await fetch(await serve(0))).ok).toBe(true)
  // 18,700 lies below 32,768, where own ports begin.
  await expect(fetch(await serve(18_700))).rejects.toThrow('fetch failed')
})
