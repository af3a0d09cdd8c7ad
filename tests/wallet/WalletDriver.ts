import type {Page} from '@playwright/test'
import type {ParamsArgument} from '@/core/foundation/navigation/ParamsOf'
import type {RootName} from '@/core/foundation/navigation/RootNames'
import type {GlobalSheetCreateParams} from '@/core/foundation/sheets/GlobalSheetCreateParams'
import type {ModalName2024} from '@/core/foundation/sheets/modalNames2024'
import type {SheetDesign} from '@/ui/sheets/global/sheetViews'
import type {LocalNetwork} from '../../local-network/startLocalNetwork'
import type {ADDRESSES, WalletOptions} from './contents'
import {Dapp} from './Dapp'

const DAPPS = ['shop', 'club', 'airdrop'] as const

interface DappOptions {
  dapp?: (typeof DAPPS)[number]
  /** The account that the dapp is connected to already, on Ethereum. Without one it has to ask. */
  connected?: keyof typeof ADDRESSES
}

/** Drives the lived-in wallet. For anything else, `page.evaluate` finds `ferno` (page/ferno.ts). */
export class WalletDriver {
  readonly #page: Page
  readonly #network: LocalNetwork
  readonly #options: WalletOptions

  constructor(page: Page, network: LocalNetwork, options: WalletOptions) {
    this.#page = page
    this.#network = network
    this.#options = options
  }

  /** Fills the wallet and ends on its home screen. */
  async start(url: string) {
    await this.#page.addInitScript(options => Object.assign(globalThis, {fernoWalletOptions: options}), this.#options)
    await this.#load(() => this.#page.goto(url))
  }

  /** Like closing the app and opening it again. Ends on the home screen. */
  async reload() {
    await this.#load(() => this.#page.reload())
  }

  /** Over the home screen, wherever the route is mounted. */
  async open<Name extends RootName>(name: Name, ...[params]: ParamsArgument<Name>) {
    const route: {name: string; params?: object} = {name, params}
    await this.#page.evaluate(({name, params}) => ferno.openRoute(name, params), route)
  }

  /** Functions cannot travel into the page: for a sheet that calls them, use `ferno.openSheet` there. */
  async openSheet<Name extends ModalName2024>(
    name: Name,
    props?: Partial<GlobalSheetCreateParams<Name>>,
    design?: SheetDesign,
  ) {
    const sheet: {name: string; props?: object; design?: SheetDesign} = {name, props, design}
    await this.#page.evaluate(({name, props, design}) => ferno.openSheet(name, props, design), sheet)
  }

  /** In a new tab of the browser. The approval sheets open over it. */
  async openDapp({dapp = 'shop', connected}: DappOptions = {}): Promise<Dapp> {
    const origin = this.#network.dappUrls[DAPPS.indexOf(dapp)] ?? ''
    const tabId = await this.#page.evaluate(
      async ({origin, connected}) => {
        const currentAccount = connected && (await ferno.account(connected))
        if (currentAccount) await ferno.apisDapp.connectDapp({origin, chainId: 'ETH', currentAccount})
        return ferno.showDapp(origin)
      },
      {origin, connected},
    )
    const frame = this.#page.getByTestId(tabId).frameLocator('iframe')
    await frame.locator('option').first().waitFor({state: 'attached'})
    return new Dapp(origin, frame)
  }

  async unlock() {
    await this.#page.getByRole('textbox').fill(this.#options.password ?? '')
    await this.#page.getByRole('button', {name: 'Unlock', exact: true}).click()
    await this.#reach('Home')
  }

  async #load(navigate: () => Promise<unknown>) {
    const {password, locked} = this.#options
    await navigate()
    await this.#reach(password ? 'Unlock' : 'Home')
    if (password && !locked) await this.unlock()
  }

  /** An app that fails to start ends the wait at once, with its own error. */
  async #reach(route: RootName) {
    await this.#page.waitForFunction(name => {
      const current = globalThis.ferno?.currentRoute()
      const failure = document.querySelector('[role=alert]')?.textContent
      if (!current && failure) throw new Error(failure)
      return current === name
    }, route)
  }
}
