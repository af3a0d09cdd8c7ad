import type {Chain, ChainServerId} from '@/core/foundation/chains/Chain'
import {getChain} from '@/core/foundation/chains/findChain'
import {getAddressScanLink} from '@/core/foundation/format/address'
import {openExternalUrl} from '@/core/foundation/navigation/openExternalUrl'
import {isWebPage} from './dappLinks'

interface ExplorerPage {
  chain?: Pick<Chain, 'scanLink'> | ChainServerId | null | undefined
  txHash?: string | undefined
  address?: string | undefined
}

/** Opens the page of the transaction, or else of the address, in the chain's block explorer. */
export function openTxExternalUrl({chain, txHash, address}: ExplorerPage) {
  const scanLink = (typeof chain === 'string' ? getChain(chain) : chain)?.scanLink
  if (!scanLink || !isWebPage(scanLink)) return {canOpen: false, openPromise: null}
  // Of a network that they add, people may enter just the explorer's home page.
  const template = scanLink.includes('_s_') ? scanLink : `${scanLink.replace(/\/$/, '')}/tx/_s_`
  const url = txHash ? template.replace('_s_', () => txHash) : address && getAddressScanLink(template, address)
  return {canOpen: true, openPromise: url ? openExternalUrl(url) : null}
}
