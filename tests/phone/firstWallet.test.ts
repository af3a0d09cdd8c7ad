import {setImmediate as nextTurn} from 'node:timers/promises'
import {expect, it, vi} from 'vitest'
import {bundleFor} from './bundleFor'
import {type Person, startPhone} from './startPhone'

const PASSWORD = 'correct horse'
const ADDRESS = /^0x\w+\.\.\.\w+$/

it.each(['android', 'ios'] as const)('%s creates a wallet and opens it after a restart', async platform => {
  const bundle = await bundleFor(platform)
  const disk = {}
  const complain = (text: string) => expect.soft(text).toBe('')

  const address = await createWallet(patient(startPhone(bundle, disk, complain)))

  const {type, press, see} = patient(startPhone(bundle, disk, complain))
  await type('Enter your password', PASSWORD)
  await press('Unlock')
  // This phone has no network, so its total is unknown.
  await press('$-')
  await see(/^Wallet \(1\)$/)
  expect(await see(ADDRESS)).toBe(address)
})

/** Gives the new address, as screens shorten it. */
async function createWallet({press, type, see, texts}: ReturnType<typeof patient>) {
  await press('Create New Wallet')
  const address = await see(ADDRESS)
  await press('Continue')
  for (const field of ['New Password', 'Confirm Password']) await type(field, PASSWORD)
  for (const label of ['Continue', 'Manual Backup', 'Confirm', 'Tap to reveal your seed phrase']) await press(label)
  await see(/Saved the Phrase/)
  const words = texts().filter((_, at, all) => /^\d+\.$/.test(all[at - 1] ?? ''))
  await press("I've Saved the Phrase")
  for (const [position] of (await see(/#\d+, /)).matchAll(/\d+/g)) await press(words[Number(position) - 1] ?? '')
  await press('Verify')
  await press('Done')
  await see(/^Total Balance$/)
  return address
}

/** Each step lets the app draw what the one before did, and is tried until the screen allows it. */
function patient(person: Person) {
  const soon = <Result>(step: () => Result) => nextTurn().then(() => vi.waitFor(step, {timeout: 60_000}))
  const find = (pattern: RegExp) =>
    person.texts().find(text => pattern.test(text)) ?? expect.fail(`no ${pattern} in ${person.texts()}`)
  return {
    texts: person.texts,
    press: (label: string) => soon(() => person.press(label)),
    type: (label: string, text: string) => soon(() => person.type(label, text)),
    see: (pattern: RegExp) => soon(() => find(pattern)),
  }
}
