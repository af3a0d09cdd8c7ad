import type {KeyringAccount} from '@/core/accounts/Account'
import {INTERNAL_REQUEST_SESSION} from '@/core/foundation/config/constants'
import {intToHex} from '@/core/foundation/format/amounts'
import {t} from '@/i18n'
import {owningAccount} from '../detail/owningAccount'
import {highestMarketPrice} from '../replace/replacements'
import type {TxGroupKey} from '../sent/txRecords'

/** The request for an empty transfer to oneself that uses up a skipped nonce, at the highest gas price on offer. */
export async function makeNonceFiller({address, chainId, nonce}: TxGroupKey, myAccounts: readonly KeyringAccount[]) {
  const account = owningAccount(myAccounts, {address})
  if (!account) throw new Error(t('background.error.noCurrentAccount'))

  const gasPrice = intToHex(await highestMarketPrice(chainId, account))
  const tx = {from: address, to: address, gasPrice, value: '0x0', chainId, nonce: intToHex(nonce), isCancel: true}
  return {data: {method: 'eth_sendTransaction', params: [tx]}, session: INTERNAL_REQUEST_SESSION, account}
}
