import type {KeyringAccount} from '@/core/accounts/Account'

/** The standard interface (EIP-1193), which EVM libraries wrap. */
export interface Eip1193Provider {
  request(call: {method: string; params?: unknown}): Promise<unknown>
}

export interface GlobalProvider<Provider extends Eip1193Provider = Eip1193Provider> {
  /** Shared: its account and chain are whatever its last user set. */
  currentProvider: Provider
  /** One for a single piece of work, which nobody else can set to another account or chain. */
  makeProvider(account: KeyringAccount, chainId: number): Provider
}

let registered: GlobalProvider | undefined

export function setGlobalProvider(provider: GlobalProvider) {
  registered = provider
}

/** Nothing before the in-app provider has been loaded. */
export function getGlobalProvider(): GlobalProvider | undefined {
  return registered
}
