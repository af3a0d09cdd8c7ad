/*
 * Describes the main screens as data, so that one test can take all of them through an outage.
 * Each entry knows how to reach its screen from the home screen, which text proves that its reads
 * were answered, and which text would be a false claim before that. The texts fit the contents of
 * the test wallet and its local servers, so a change there has to be followed here.
 */
import type {Page} from '@playwright/test'
import {CONTRACTS} from '../../local-network/chain/operator'
import {shownButton} from '../steps/buttons'
import type {World} from '../wallet/startWorld'
import type {WalletDriver} from '../wallet/WalletDriver'
import {ADDRESSES, FRIEND} from '../walletTest'

/**
 * Opening only leads to the screen. It must not wait for loaded data, because it is called while
 * the servers fail.
 */
export interface MainScreen {
  open(given: {wallet: WalletDriver; page: Page; world: World}): Promise<unknown>
  /** What it shows only once its reads were answered. */
  loaded: RegExp
  /** What it must not claim before that. */
  untold?: RegExp
}

/**
 * The type doubles as the brand name.
 */
const accountOf = (address: string, type: string) => ({address, type, brandName: type})
const savings = accountOf(ADDRESSES.key, 'Simple Key Pair')
const amountField = (page: Page) => page.getByTestId('pay-amount')

/**
 * The home screen counts as loaded with a total such as $123,456, while a total that starts with
 * $0 would be a claim about money not yet read. Using satisfies checks the entries and still keeps
 * their names as literal keys, from which the journeys get their type.
 */
export const MAIN_SCREENS = {
  home: {open: async () => {}, loaded: /^\$1\d\d,\d{3}$/, untold: /^\$0/},
  oneAddress: {
    open: ({wallet}) => wallet.open('SingleAddressHome', {account: savings}),
    loaded: /^10 ETH$/,
    untold: /^\$0|^No /,
  },
  history: {open: ({page}) => shownButton(page, /^Transactions/).click(), loaded: /^Received$/, untold: /^No /},
  search: {
    async open({wallet, page}) {
      await wallet.open('Search')
      await page.getByRole('textbox', {name: /^Search by Token/}).fill('pusd')
      await page.keyboard.press('Enter')
    },
    loaded: /^pusd\.example$/,
    untold: /^No Results/,
  },
  send: {
    open: ({wallet}) => wallet.open('MultiSend', {toAddress: FRIEND, chainEnum: 'ETH', tokenId: CONTRACTS.dollar}),
    loaded: /^Balance: \d/,
    untold: /^Balance: 0/,
  },
  swap: {
    async open({wallet, page}) {
      // The pair is ETH to dollars. Selling 0.1 ETH has to show a value from $290.00 to $299.99,
      // which sets the price this entry relies on.
      await wallet.open('MultiSwap', {swapAgain: true, chainEnum: 'ETH', swapTokenId: ['eth', CONTRACTS.dollar]})
      await amountField(page).fill('0.1')
    },
    loaded: /^\$29\d\.\d\d$/,
    untold: /^No quote/,
  },
  buy: {
    async open({wallet, page}) {
      await wallet.open('MultiBuy')
      await amountField(page).fill('$100')
    },
    loaded: /^Play Teller$/,
    untold: /^No quote/,
  },
  copyTrading: {
    async open({wallet, page}) {
      // Set before the screen opens, so that it counts as opened before.
      await page.evaluate(() => ferno.services.preferenceService.setHasOpenCopyTrading(true))
      await wallet.open('CopyTrading')
    },
    loaded: /^Smart Wallets buying/,
    untold: /^No /,
  },
  approvals: {
    open: ({wallet}) => wallet.open('Approvals', {account: accountOf(ADDRESSES.seed, 'HD Key Tree')}),
    loaded: /^Play Exchange$/,
    untold: /^No /,
  },
  safeQueue: {
    async open({wallet, page, world}) {
      // The Safe must exist on the chain before the wallet imports it for chain 1, and must be
      // imported before its queue is opened. It is new and has no transactions, so here the empty
      // queue is the loaded state, and a count of (0) is what must not show earlier.
      const safe = await world.control.createSafe({owners: [ADDRESSES.seed], threshold: 1})
      await page.evaluate(safe => ferno.importGnosisAddress(safe, ['1']), safe)
      await wallet.open('GnosisTransactionQueue', {account: accountOf(safe, 'Gnosis')})
    },
    loaded: /^No pending transactions$/,
    untold: /\(0\)$/,
  },
  signTransaction: {
    async open({wallet}) {
      const dapp = await wallet.openDapp({connected: 'seed'})
      // The void lets the evaluation return at once. Waiting for the request would block, because
      // it settles only when the approval is answered.
      await dapp.frame.locator('body').evaluate(
        // The journey leaves without signing, and the page may be gone before it hears so.
        (_, tx) =>
          void Object(window)
            .ethereum.request({method: 'eth_sendTransaction', params: [tx]})
            .catch(String),
        {from: ADDRESSES.seed, to: FRIEND, value: '0x1'},
      )
    },
    loaded: /^Send Token$/,
  },
} satisfies Record<string, MainScreen>
