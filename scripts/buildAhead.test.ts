/*
 * Runs `buildAhead` against a small server that notes each address it is asked for, and compares
 * that list with the keys of `FILES`.
 */
import {expect, it, onTestFinished} from 'vitest'
import {listen} from '../local-network/http/listen'
import {buildAhead} from './buildAhead'

/**
 * The order of the keys is the order of the expected requests. The locale is named but has no key,
 * so asking for it fails the test, as does asking twice for `boot`, which `later` names again.
 */
const FILES: Partial<Record<string, string>> = {
  '/': '<script src="/index.ts.bundle?platform=web&amp;dev=true" defer>',
  '/index.ts.bundle?platform=web&dev=true': 'load("/src/app/boot.bundle?dev=true")',
  '/src/app/boot.bundle?dev=true':
    'load("/src/app/later/index.bundle?dev=true"), load("/src/i18n/locales/de-DE.bundle?dev=true")',
  '/src/app/later/index.bundle?dev=true': 'load("/src/app/boot.bundle?dev=true")',
}

it('builds also what the first press needs, each part once, and no part that few people use', async () => {
  const server = await listen(0)
  onTestFinished(() => server.close())
  const asked: string[] = []
  server.answerWith(({url = ''}, response) => {
    asked.push(url)
    response.end(FILES[url])
  })
  await buildAhead(server.url)
  expect(asked).toEqual(Object.keys(FILES))
})
