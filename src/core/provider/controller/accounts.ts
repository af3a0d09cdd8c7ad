import {dappService, keyringService} from '@/core/container'
import {pushAccountsChanged, pushChainChanged, tellChainOf} from '@/core/dapps/dappChain'
import {findChainByEnum} from '@/core/foundation/chains/findChain'
import {APP_VERSIONS} from '@/core/foundation/config/constants'
import {isRecord} from '@/core/foundation/isRecord'
import {unauthorizedError} from '@/core/foundation/ProviderError'
import {disconnectDapp} from '../apisDapp'
import {originOf, type ProviderRequest, paramsOf} from '../ProviderRequest'
import {assertProviderRequest} from './assertProviderRequest'

const ACCOUNTS_PERMISSION = [{parentCapability: 'eth_accounts'}]

export async function ethRequestAccounts(request: ProviderRequest): Promise<string[]> {
  assertProviderRequest(request)
  const origin = originOf(request)
  const dapp = dappService.getConnectedDapp(origin)
  if (!dapp) throw unauthorizedError()
  const accounts = addressesOf(request)
  pushAccountsChanged(origin, accounts)
  const chain = findChainByEnum(dapp.chainId)
  if (chain) pushChainChanged(origin, chain)
  return accounts
}

export async function ethAccounts(request: ProviderRequest): Promise<string[]> {
  return isVisible(request) ? addressesOf(request) : []
}

export async function ethCoinbase(request: ProviderRequest): Promise<string | null> {
  return dappService.getConnectedDapp(originOf(request)) ? (addressesOf(request)[0] ?? null) : null
}

export async function ethChainId(request: ProviderRequest): Promise<string> {
  return tellChainOf(originOf(request)).hex
}

export async function web3ClientVersion(): Promise<string> {
  return `Ferno/${APP_VERSIONS.fromNative}`
}

export async function netListening(): Promise<boolean> {
  return true
}

export async function walletRequestPermissions(request: ProviderRequest) {
  return namesAccounts(request) ? ACCOUNTS_PERMISSION : []
}

export async function walletGetPermissions(request: ProviderRequest) {
  return isVisible(request) ? ACCOUNTS_PERMISSION : []
}

export async function walletRevokePermissions(request: ProviderRequest): Promise<null> {
  if (isVisible(request) && namesAccounts(request)) disconnectDapp(originOf(request))
  return null
}

/** Pages of the origin may see the account now. */
function isVisible(request: ProviderRequest): boolean {
  return keyringService.isUnlocked() && dappService.getConnectedDapp(originOf(request)) !== null
}

function addressesOf({account}: ProviderRequest): string[] {
  return account ? [account.address.toLowerCase()] : []
}

function namesAccounts(request: ProviderRequest): boolean {
  const [permissions] = paramsOf(request)
  return isRecord(permissions) && 'eth_accounts' in permissions
}
