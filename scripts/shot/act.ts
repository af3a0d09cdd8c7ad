/*
 * Opens the target of a command and carries out its steps, by acting on visible elements or by
 * running expressions in the page. Everything that runs in the page goes through one evaluator,
 * which sends source text. Presses and fills share one search, which waits until a candidate can
 * be seen and then goes by the order of preference. Results and a dapp's answers reach the caller
 * through `say`.
 */
import type {Locator, Page} from '@playwright/test'
import {CONTRACTS} from '../../local-network/chain/operator'
import {ADDRESSES, FRIEND} from '../../tests/wallet/contents'
import type {WalletDriver} from '../../tests/wallet/WalletDriver'
import {type Command, type Step, splitPair} from './readCommand'

const PRESSABLE = ['button', 'tab', 'switch', 'checkbox', 'radio', 'link', 'menuitem'] as const

/** `say` gets what a dapp is answered. */
export async function openTarget(page: Page, wallet: WalletDriver, command: Command, say: (text: string) => void) {
  const {target, parameters} = command
  const [kind, name = ''] = target.split(':')
  // The arguments are source text: names go in as JSON, parameters as they were typed. `void`
  // drops the result, so it need not be serialised.
  const call = (what: string, ...args: string[]) => evaluate(page, `void await ${what}(${args.join(', ')})`)
  if (kind === 'gallery') return call('showGallerySection', JSON.stringify(name))
  if (kind === 'classic') return call('openSheet', JSON.stringify(name), parameters, '"classic"')
  // One small letter makes a route: `Home` is a route, `DESCRIPTION` a sheet.
  if (kind !== 'dapp') return call(/[a-z]/.test(target) ? 'openRoute' : 'openSheet', JSON.stringify(target), parameters)

  const connected = name === 'eth_requestAccounts' ? undefined : accountName(command.account)
  const dapp = await wallet.openDapp({connected})
  // Not awaited, because the answer may depend on steps that come later. A request that fails
  // because the page was closed is not reported.
  dapp.request(name, await evaluate(page, parameters)).then(
    answer => say(`The dapp was answered: ${JSON.stringify(answer)}`),
    error => page.isClosed() || say(`The dapp could not ask: ${error}`),
  )
}

function accountName(name: string) {
  const isKnown = (text: string): text is keyof typeof ADDRESSES => text in ADDRESSES
  if (!isKnown(name)) throw new Error(`the accounts are called ${Object.keys(ADDRESSES).join(', ')}`)
  return name
}

/** The expression sees everything of `ferno` and the well-known addresses by their bare names. */
export function evaluate(page: Page, expression: string): Promise<unknown> {
  const constants = JSON.stringify({ADDRESSES, FRIEND, CONTRACTS})
  // Sent as text, since module code may not contain `with`. Where both objects have a name, the
  // inner one wins.
  return page.evaluate(`(async () => { with (ferno) with (${constants}) return (${expression}) })()`)
}

export async function takeStep(page: Page, {kind, value}: Step, say: (text: string) => void) {
  if (kind === 'press') {
    const byRole = (exact: boolean) => PRESSABLE.map(role => page.getByRole(role, {name: value, exact}))
    // Exact matches come first: `Send` does not press `Send all` while a plain `Send` is visible.
    const exactly = [...byRole(true), page.getByText(value, {exact: true}), page.getByTestId(value)]
    await (await topmost([...exactly, ...byRole(false)])).click()
  } else if (kind === 'fill') {
    const [name, text] = splitPair(value)
    const fields = [page.getByLabel(name), page.getByPlaceholder(name), page.getByTestId(name)]
    await (await topmost(fields.map(field => field.and(page.locator('input, textarea'))))).fill(text)
  } else if (kind === 'wait') {
    await page.getByText(value).filter({visible: true}).first().waitFor({timeout: 30_000})
  } else if (kind === 'run') {
    const result = await evaluate(page, value)
    if (result !== undefined) say(`${value} gave ${JSON.stringify(result)}`)
  }
}

/** Of the first choice that finds anything. What opened last stands last in the page. */
async function topmost(choices: Locator[]): Promise<Locator> {
  const visible = choices.map(choice => choice.filter({visible: true}))
  const any = visible.reduce((all, choice) => all.or(choice))
  await any.first().waitFor()
  // `count` does not wait, so something must have been seen before this loop.
  for (const choice of visible) if (await choice.count()) return choice.last()
  return any.last()
}
