import type {Page} from '@playwright/test'
import {CONTRACTS} from '../../local-network/chain/operator'
import {button} from '../../tests/steps/buttons'
import {chooseReceived} from '../../tests/trade/formSteps'
import {ADDRESSES} from '../../tests/wallet/contents'
import type {WalletDriver} from '../../tests/wallet/WalletDriver'
import {type DappBench, withDappBench} from './support/withDappBench'

export const name =
  "answers in a row that Confirm waits for after a send's amount or a trade's quote / three, and four for a bridge"
export const limit = 1

const ANSWER_MS = 1000
const AMOUNTS = ['11', '12', '13']

interface Form {
  open(wallet: WalletDriver, page: Page): Promise<void>
  amount: string
  /** Holds a number once nothing is missing but the transaction itself. */
  complete: string
  /** What the chain tells of the sender, then the simulation, then who pays the gas. */
  most: number
}

const TRADE = {amount: '[data-testid=pay-amount]', complete: '[data-testid=receive-amount]', most: 3}

const FORMS: Record<string, Form> = {
  send: {
    open: wallet => wallet.open('Send', {toAddress: ADDRESSES.seed2, chainEnum: 'ETH', tokenId: CONTRACTS.dollar}),
    amount: '[aria-label=Amount]',
    complete: '[aria-label=Amount]',
    most: 3,
  },
  swap: {
    open: wallet =>
      wallet.open('MultiSwap', {swapAgain: true, chainEnum: 'ETH', swapTokenId: [CONTRACTS.dollar, 'eth']}),
    ...TRADE,
  },
  bridge: {
    async open(wallet, page) {
      await wallet.open('MultiBridge', {chainEnum: 'ETH', tokenId: CONTRACTS.dollar})
      await button(page, 'BNB Chain').waitFor()
      await chooseReceived(page, 'PUSD')
    },
    ...TRADE,
    // The service builds the transaction of a route only once that is chosen.
    most: 4,
  },
}

/** That of the form which comes off worst. */
export function run(): Promise<number> {
  return withDappBench(async bench => {
    const ratios: number[] = []
    for (const [name, form] of Object.entries(FORMS)) {
      const count = await countAnswers(form, bench)
      console.log(`${name}: ${count}`)
      ratios.push(count / form.most)
    }
    return Math.max(...ratios)
  })
}

/** How much longer it takes when each answer is late. */
async function countAnswers(form: Form, {openWallet}: DappBench): Promise<number> {
  const {page, wallet} = await openWallet()
  await form.open(wallet, page)
  const waitFor = async (amounts: string[]) => {
    const times: number[] = []
    for (const amount of amounts) {
      const watch = await page.evaluateHandle(watchConfirm, form.complete)
      await page.locator(form.amount).filter({visible: true}).fill(amount)
      times.push(await watch.evaluate(({done}) => done))
    }
    // A busy moment only adds to them.
    return Math.min(...times)
  }
  // The first time, much of the app's code has not run.
  await waitFor(['10'])
  const prompt = await waitFor(AMOUNTS)
  await page.evaluate(delayAnswers, ANSWER_MS)
  const late = await waitFor(AMOUNTS)
  await page.context().close()
  return Math.round((late - prompt) / ANSWER_MS)
}

/** Runs in the wallet's page. */
function delayAnswers(ms: number) {
  const {fetch} = window
  window.fetch = async (...request) => {
    const answer = await fetch(...request)
    await new Promise(resolve => setTimeout(resolve, ms))
    return answer
  }
}

/** Runs in the wallet's page. It begins anew with the amount: until then the last payment is still complete. */
function watchConfirm(complete: string) {
  const isEnabled = () =>
    [...document.querySelectorAll<HTMLElement>('[role=button]:not([aria-disabled=true])')].some(
      ({textContent, offsetParent}) => textContent === 'Confirm' && offsetParent,
    )
  const isComplete = () =>
    [...document.querySelectorAll<HTMLInputElement>(complete)].some(
      ({value, textContent, offsetParent}) => offsetParent && /[1-9]/.test(value || textContent || ''),
    )
  const done = new Promise<number>((resolve, reject) => {
    setTimeout(() => reject(new Error('Confirm was never enabled')), 60_000)
    let hasBegun = !isEnabled()
    let start: number | undefined
    function look() {
      hasBegun ||= !isEnabled()
      if (hasBegun && isComplete()) start ??= performance.now()
      if (start !== undefined && isEnabled()) resolve(performance.now() - start)
      else requestAnimationFrame(look)
    }
    look()
  })
  return {done}
}
