import {expect, test} from '../rootTest'
import {openPlatform} from './openPlatform'

test.use({root: 'platform'})

test('files of every older version open in the browser as they do in Node.js', async ({page}) => {
  await openPlatform(page)
  const outcomes = await page.evaluate(async () => {
    const {olderFiles, openOlderFile} = await globalThis.platform.loadCache()
    const outcomes = []
    for (const [index, file] of olderFiles.entries()) {
      outcomes.push({name: file.name, expected: file.result, result: await openOlderFile(`older-${index}.db`, file)})
    }
    return outcomes
  })
  expect(outcomes.length).toBeGreaterThan(0)
  for (const {name, expected, result} of outcomes) expect(result, name).toEqual(expected)
})

test('tokens are there after a reload, amounts beyond 64 bits too', async ({page}) => {
  await openPlatform(page)
  await page.evaluate(async () => {
    const {syncRemoteTokens, tokenOf} = await globalThis.platform.loadCache()
    const others = Array.from({length: 298}, (_, index) => tokenOf(`${index}`))
    await syncRemoteTokens('0xAlice', [tokenOf('eth', {amount: 0.1}), tokenOf('spam', {amount: 1e30}), ...others])
  })
  await openPlatform(page)
  const tokens = await page.evaluate(async () => {
    const {TokenItemEntity} = await globalThis.platform.loadCache()
    const stored = await TokenItemEntity.batchQueryTokens('0xalice')
    return stored.map(({id, amount, is_core}) => ({id, amount, is_core}))
  })
  expect(tokens).toHaveLength(300)
  expect(tokens.slice(0, 2)).toEqual([
    {id: 'eth', amount: 0.1, is_core: true},
    {id: 'spam', amount: 1e30, is_core: true},
  ])
})
