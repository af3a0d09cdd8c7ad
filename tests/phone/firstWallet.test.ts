import {setImmediate as nextTurn, setTimeout as pause} from 'node:timers/promises'
import {createPublicClient, http, parseEther} from 'viem'
import {expect, it, onTestFinished, vi} from 'vitest'
import {type LocalNetwork, startLocalNetwork} from '../../local-network/startLocalNetwork'
import {bundleFor} from './bundleFor'
import {type Person, startPhone} from './startPhone'

const PASSWORD = 'correct horse'
/** At least this long lies between two sheets, or the app takes the second for a double tap. */
const BETWEEN_SHEETS_MS = 250
const PROMPT = 'Enter the Password to Confirm'
const FRIEND = '0x00000000000000000000000000000000000f00d5'
const BROWSER_WORDS = {
  android: ['Dapps', 'Search Dapp or enter URL'],
  ios: ['Websites', 'Search website or enter URL'],
} as const
const ADDRESS = /^0x\w+\.\.\.\w+$/

it.each(['android', 'ios'] as const)(
  '%s creates a wallet, opens it after a restart, sends a coin, opens its main screens, and finds hardware wallets',
  async platform => {
    const bundle = await bundleFor(platform)
    const disk = {}
    const complain = (text: string) => expect.soft(text).toBe('')

    const address = await createWallet(patient(startPhone(bundle, {disk, complain})))

    const {type, press, see} = patient(startPhone(bundle, {disk, complain}))
    await type('Enter your password', PASSWORD)
    await press('Unlock')
    // This phone has no network, so its total is unknown.
    await press('$-')
    await see(/^Wallet \(1\)$/)
    expect(await see(ADDRESS)).toBe(address)

    await openWithFullDisk(patient(startPhone(bundle, {disk, isDiskFull: true, complain: () => {}})))

    const network = await startLocalNetwork({port: 0})
    onTestFinished(() => network.stop())
    const online = () => unlock(patient(startPhone(bundle, {disk, complain, apiUrl: network.apiUrl})))
    await sendCoin(await online(), network)
    await readHistory(await online())
    await quoteSwap(await online())
    await openPage(await online(), platform)
    await changeLanguage(await online())

    for (const device of ['Ledger', 'OneKey']) {
      await findDevice(patient(startPhone(bundle, {disk: {}, complain})), device)
    }
  },
)

async function openWithFullDisk({type, press, see}: PatientPerson) {
  const notice = see(/^Could not save your changes/)
  await type('Enter your password', PASSWORD)
  await press('Unlock')
  await notice
  await press('$-')
  await see(/^Wallet \(1\)$/)
}

async function unlock(person: PatientPerson) {
  await person.type('Enter your password', PASSWORD)
  await person.press('Unlock')
  // The local network gives play money to an address whose balance is read.
  await person.see(/^\$[\d,]{6,}/)
  return person
}

async function sendCoin({press, type, see, texts}: PatientPerson, {rpcUrls}: LocalNetwork) {
  for (const label of ['Send', 'Enter Address']) await press(label)
  await type('Enter Address / ENS', FRIEND)
  await press('Confirm')
  await see(/^No transfers to this address/)
  await pause(BETWEEN_SHEETS_MS)
  for (const label of ['I understand the risks and want to continue', 'Confirm']) await press(label)
  await type(PROMPT, PASSWORD)
  await press('Confirm')

  await see(/^Balance: [1-9]/)
  await type('Amount', '0.25')
  await press('Show more')
  // Until the cost is there, only the Confirm of the screen below could be pressed.
  await see(/^Fast$/)
  await pause(BETWEEN_SHEETS_MS)
  // The first password sheet is still in the tree, with its field and the same words.
  const countPrompts = () => texts().filter(text => text === PROMPT).length
  const promptsBefore = countPrompts()
  await press('Confirm', 'Send to this Address')
  await expect.poll(countPrompts, {timeout: 60_000}).toBeGreaterThan(promptsBefore)
  await type(PROMPT, PASSWORD)
  await press('Confirm')
  await see(/^-0\.25 ETH$/)
  const node = createPublicClient({transport: http(rpcUrls[1])})
  const lastMined = async () => (await node.getBlock({includeTransactions: true})).transactions
  await expect.poll(lastMined, {timeout: 60_000}).toMatchObject([{to: FRIEND, value: parseEther('0.25'), nonce: 0}])
}

async function readHistory({press, see}: PatientPerson) {
  for (const label of ['Transactions', 'Sent']) await press(label)
  await see(/^Succeeded$/)
  await see(new RegExp(`^${FRIEND}$`))
}

async function quoteSwap({press, type, see}: PatientPerson) {
  for (const label of ['Swap', 'Select', 'PUSD']) await press(label)
  await type('From', '1')
  await see(/^2,9\d\d\.\d+$/)
  await see(/^Show more$/)
}

async function openPage({press, type, see, loadPage}: PatientPerson, platform: 'android' | 'ios') {
  const [tile, field] = BROWSER_WORDS[platform]
  for (const label of [tile, field]) await press(label)
  await type(field, 'sample')
  await press('Sample Shop')
  expect(await loadPage()).toContain('/search?q=Sample%20Shop')
  await see(/^Sample Shop$/)
}

/** Russian has plural rules that a phone's engine cannot be asked for. */
async function changeLanguage({press, see}: PatientPerson) {
  for (const label of ['Settings', 'Language', 'Русский']) await press(label)
  await see(/^Настройки$/)
}

/** Runs the maker's libraries, which only a phone loads. */
async function findDevice({press, see}: PatientPerson, device: string) {
  for (const label of ['I already have a wallet', 'Hardware Wallet', device, 'Next']) await press(label)
  await see(/^Touch 1234$/)
}

/** Gives the new address, as screens shorten it. */
async function createWallet({press, type, see, texts}: PatientPerson) {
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

type PatientPerson = ReturnType<typeof patient>

/** Each step lets the app draw what the one before did, and is tried until the screen allows it. */
function patient(person: Person) {
  const soon = <Result>(step: () => Result) => nextTurn().then(() => vi.waitFor(step, {timeout: 60_000}))
  const find = (pattern: RegExp) =>
    person.texts().find(text => pattern.test(text)) ?? expect.fail(`no ${pattern} in ${person.texts()}`)
  return {
    texts: person.texts,
    loadPage: () => soon(person.loadPage),
    press: (label: string, before?: string) => soon(() => person.press(label, before)),
    type: (label: string, text: string) => soon(() => person.type(label, text)),
    see: (pattern: RegExp) => soon(() => find(pattern)),
  }
}
