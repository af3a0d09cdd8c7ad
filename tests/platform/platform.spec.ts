import {expect, test} from '../rootTest'
import {openPlatform} from './openPlatform'

test.use({root: 'platform'})

test('SQLite does in the browser what it does in Node.js', async ({page}) => {
  await openPlatform(page)
  const outcomes = await page.evaluate(async () => {
    const {contractCases, sqlite} = globalThis.platform
    const outcomes = []
    for (const {name, run, result} of contractCases) {
      outcomes.push({name, expected: result, result: await run(sqlite.openDatabaseAsync)})
    }
    return outcomes
  })
  expect(outcomes.length).toBeGreaterThan(0)
  for (const {name, expected, result} of outcomes) expect(result, name).toEqual(expected)
})

test('every kind of storage survives a reload', async ({page}) => {
  await openPlatform(page)
  const salt = await page.evaluate(async () => {
    const {files, keychain, launch, sqlite} = globalThis.platform
    const database = await sqlite.openDatabaseAsync('kept.db')
    await database.runAsync('CREATE TABLE kept (value TEXT)')
    await database.runAsync("INSERT INTO kept VALUES ('row')")
    await keychain.storeKeychainItem({
      service: 'test',
      username: 'user',
      password: 'item',
      access: 'passcode',
      prompt: {title: 'Authentication required', description: 'Please', cancel: 'Cancel'},
    })
    const {vorrinCode} = await launch.launchProperties()
    files.openFile({id: 'vault', encryptionKey: 'key'}).set('value', 'encrypted')
    files.openFile({id: 'plain'}).set('value', 'plain')
    return vorrinCode
  })
  await openPlatform(page)
  const kept = page.evaluate(async () => {
    const {files, keychain, launch, sqlite} = globalThis.platform
    const database = await sqlite.openDatabaseAsync('kept.db')
    const statement = await database.prepareAsync('SELECT value FROM kept')
    const rows = await (await statement.executeAsync([])).getAllAsync()
    const prompt = {title: 'Authentication required', description: 'Please', cancel: 'Cancel'}
    return {
      rows,
      plain: files.openFile({id: 'plain'}).getString('value'),
      encrypted: files.openFile({id: 'vault', encryptionKey: 'key'}).getString('value'),
      salt: (await launch.launchProperties()).vorrinCode,
      refused: await keychain.readKeychainItem('test', 'passcode', prompt).catch(String),
      item: (await keychain.readKeychainItem('test', 'passcode', prompt))?.password,
    }
  })
  await page.getByRole('button', {name: 'Cancel'}).click()
  await page.getByRole('button', {name: 'Accept'}).click()
  expect(await kept).toEqual({
    rows: [{value: 'row'}],
    plain: 'plain',
    encrypted: 'encrypted',
    salt,
    refused: 'Error: code: 13, msg: Cancel',
    item: 'item',
  })
})

test('a browser tab reports when it is closed, and cannot reach the wallet', async ({page, context, baseURL}) => {
  await page.clock.install()
  await openPlatform(page)
  const closed = page.evaluate(url => globalThis.platform.links.openBrowserTab(url), `${baseURL}/other`)
  const tab = await context.waitForEvent('page')
  await tab.waitForURL('**/other')
  expect(await tab.evaluate(() => window.opener)).toBeNull()
  await page.clock.runFor(1000)
  expect(await Promise.race([closed.then(() => 'closed'), page.evaluate(() => 'open')])).toBe('open')
  await tab.close()
  await closed
})
