import {customTestnetService, dappService, preferenceService} from '@/core/container'
import {updateDappChain} from '@/core/dapps/dappChain'
import {findChain} from '@/core/foundation/chains/findChain'
import {isRecord} from '@/core/foundation/isRecord'
import {ProviderError} from '@/core/foundation/ProviderError'
import {originOf, type ProviderRequest, paramsOf} from '../ProviderRequest'

/** The sheet has added an unknown chain by the time this runs. */
export async function walletAddEthereumChain(request: ProviderRequest): Promise<null | undefined> {
  const chain = findChain({hex: toHex(Number(requestedChainId(request)))})
  if (!chain) throw new Error('This chain is not supported by Ferno yet.')
  return switchTo(chain, originOf(request))
}

export async function walletSwitchEthereumChain(request: ProviderRequest): Promise<null | undefined> {
  const chainId = requestedChainId(request)
  const hex = typeof chainId === 'number' ? toHex(chainId) : String(chainId).toLowerCase()
  const chain = findChain({hex})
  if (!chain) throw unrecognizedChainError(hex)
  return switchTo(chain, originOf(request))
}

function switchTo(chain: {enum: string}, origin: string): null | undefined {
  const dapp = dappService.getConnectedDapp(origin)
  if (!dapp) return undefined
  updateDappChain({...dapp, chainId: chain.enum})
  return null
}

export function requestedChainId(request: ProviderRequest): unknown {
  const [chain] = paramsOf(request)
  return isRecord(chain) ? chain.chainId : undefined
}

/** Pages look for these very words. */
export function unrecognizedChainError(chainId: unknown): ProviderError {
  const message = `Unrecognized chain ID "${chainId}". Try adding the chain using wallet_switchEthereumChain first.`
  return new ProviderError(4902, message)
}

function toHex(id: number): string {
  return `0x${id.toString(16)}`
}

interface WatchedAsset {
  /** Address of the token. */
  id: string
  /** Server id of its chain. */
  chain: string
  chainId: number
  symbol: string
  decimals: number
}

/** Sites wait for `true` (EIP-747). */
export async function walletWatchAsset({approvalRes}: ProviderRequest): Promise<true> {
  if (!isWatchedAsset(approvalRes)) throw new Error('The approval names no token')
  const {id, chain, chainId, symbol, decimals} = approvalRes
  if (findChain({serverId: chain})?.isTestnet) customTestnetService.addToken({chainId, symbol, decimals, id})
  else preferenceService.addCustomizedToken({address: id, chain})
  return true
}

function isWatchedAsset(value: unknown): value is WatchedAsset {
  return isRecord(value) && typeof value.id === 'string' && typeof value.chain === 'string'
}
