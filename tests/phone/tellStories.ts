import {createPublicClient, http, parseEther} from 'viem'
import {privateKeyToAccount} from 'viem/accounts'
import {expect, it, onTestFinished} from 'vitest'
import {type LocalNetwork, startLocalNetwork} from '../../local-network/startLocalNetwork'
import {bundleFor, type Platform} from './bundleFor'
import {GoogleDrive} from './googleDrive'
import {type PatientPerson, patient} from './patientPerson'
import {startPhone} from './startPhone'
import {
  ADDRESS,
  backUpByHand,
  createWallet,
  importKey,
  PASSWORD,
  PASSWORD_PROMPT,
  pauseBetweenSheets,
  restoreFromDrive,
  TOTAL,
  unlock,
} from './wallets'

const FRIEND = '0x00000000000000000000000000000000000f00d5'
const KEY = '0xac0974bec39a17e36ba4a6b4d238ff944bacb478cbed5efcae784d7bf4f2ff80'
const WORDS = {
  android: {sensor: 'Fingerprint', offer: 'Enable Fingerprint', tile: 'Dapps', field: 'Search Dapp or enter URL'},
  ios: {sensor: 'FaceID', offer: 'Enable Face ID', tile: 'Websites', field: 'Search website or enter URL'},
} as const

/** What people do with a phone. Each system has a file of its own, so that both bundles are built at once. */
export function tellStories(platform: Platform) {
  const bundle = bundleFor(platform)
  const complain = (text: string) => expect.soft(text).toBe('')
  const start = (phone: Partial<Parameters<typeof startPhone>[1]>) =>
    patient(startPhone(bundle, {disk: {}, complain, ...phone}))
  async function startNetwork() {
    const network = await startLocalNetwork({port: 0})
    onTestFinished(() => network.stop())
    return network
  }

  it('creates a wallet, opens it after a restart, sends a coin, opens its main screens, and finds hardware wallets', async () => {
    const disk = {}
    const first = start({disk})
    const address = await createWallet(first)
    await backUpByHand(first)

    const offline = start({disk})
    await unlock(offline)
    // This phone has no network, so its total is unknown.
    await offline.press('$-')
    await offline.see(/^Wallet \(1\)$/)
    expect(await offline.see(ADDRESS)).toBe(address)

    await openWithFullDisk(start({disk, isDiskFull: true, complain: () => {}}))

    const network = await startNetwork()
    async function online() {
      const person = start({disk, apiUrl: network.apiUrl})
      await unlock(person)
      await person.see(TOTAL)
      return person
    }
    await sendCoin(await online(), network)
    await readHistory(await online())
    await quoteSwap(await online())
    await openPage(await online(), platform)
    await changeLanguage(await online())

    for (const device of ['Ledger', 'OneKey']) await findDevice(start({}), device)
  })

  it('imports a key, opens its wallet by biometrics alone, and signs for a dapp', async () => {
    const {sensor, offer} = WORDS[platform]
    const phone = {disk: {}, sensor, apiUrl: (await startNetwork()).apiUrl}
    await importKey(start(phone), KEY, offer)
    const person = start(phone)
    await person.see(TOTAL)
    await openPage(person, platform)
    await signForDapp(person)
  })

  // iOS has its own cloud, below the scripts.
  if (platform === 'android')
    it('restores on a second phone what the first has saved in the cloud', async () => {
      const drive = new GoogleDrive()
      await restoreFromDrive(start({drive}), start({drive}))
    })
}

async function openWithFullDisk(person: PatientPerson) {
  const notice = person.see(/^Could not save your changes/)
  await unlock(person)
  await notice
  await person.press('$-')
  await person.see(/^Wallet \(1\)$/)
}

async function sendCoin({press, type, see, texts}: PatientPerson, {rpcUrls}: LocalNetwork) {
  for (const label of ['Send', 'Enter Address']) await press(label)
  await type('Enter Address / ENS', FRIEND)
  await press('Confirm')
  await see(/^No transfers to this address/)
  await pauseBetweenSheets()
  for (const label of ['I understand the risks and want to continue', 'Confirm']) await press(label)
  await type(PASSWORD_PROMPT, PASSWORD)
  await press('Confirm')

  await see(/^Balance: [1-9]/)
  await type('Amount', '0.25')
  await press('Show more')
  // Until the cost is there, only the Confirm of the screen below could be pressed.
  await see(/^Fast$/)
  await pauseBetweenSheets()
  // The first password sheet is still in the tree, with its field and the same words.
  const countPrompts = () => texts().filter(text => text === PASSWORD_PROMPT).length
  const promptsBefore = countPrompts()
  await press('Confirm', 'Send to this Address')
  await expect.poll(countPrompts, {timeout: 60_000}).toBeGreaterThan(promptsBefore)
  await type(PASSWORD_PROMPT, PASSWORD)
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

async function openPage({press, type, see, loadPage}: PatientPerson, platform: Platform) {
  const {tile, field} = WORDS[platform]
  for (const label of [tile, field]) await press(label)
  await type(field, 'sample')
  await press('Sample Shop')
  expect(await loadPage()).toContain('/search?q=Sample%20Shop')
  await see(/^Sample Shop$/)
}

/** The page that shows asks for the account and a signature. */
async function signForDapp({press, askAsPage, scriptsForPage}: PatientPerson) {
  const account = privateKeyToAccount(KEY)
  const address = account.address.toLowerCase()
  const answered = (result: unknown) =>
    expect.poll(scriptsForPage, {timeout: 60_000}).toContain(`"result":${JSON.stringify(result)}`)
  askAsPage({id: 1, method: 'eth_requestAccounts'})
  for (const label of ['Ignore all', 'Connect']) await press(label)
  await answered([address])
  askAsPage({id: 2, method: 'personal_sign', params: ['0x6869', address]})
  for (const label of ['Sign', 'Confirm']) await press(label)
  await answered(await account.signMessage({message: 'hi'}))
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
