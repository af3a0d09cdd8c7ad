/*
 * Connects the explanation of actions to the wallet's keyring, whitelist and transaction history,
 * and to the remote API.
 */
import {keyringService, transactionHistoryService, whitelistService} from '@/core/container'
import {openapi, testOpenapi} from '@/core/foundation/api/openapi'
import {hasPrivateKeyInWallet} from '@/core/keyring/apis/apiKeyring'
import {loadCexInfo} from '@/core/recipients/exchanges'
import {ALIAS_ADDRESS} from './aliasAddresses'
import {makeExplainActions} from './makeExplainActions'

/** From the remote API's reply to what a signing screen shows and has judged. */
export const explainActions = makeExplainActions({
  walletProvider: {
    hasPrivateKeyInWallet,
    // The arrow calls the method on its service, which a bare reference would detach from it.
    hasAddress: address => keyringService.hasAddress(address),
    getWhitelist: () => whitelistService.getWhitelist(),
    isWhitelistEnabled: () => whitelistService.isWhitelistEnabled(),
    getPendingTxsByNonce: (...group) => transactionHistoryService.getPendingTxsByNonce(...group),
    ALIAS_ADDRESS,
  },
  // Chosen per chain, so look-ups for testnets never go to the main API.
  apiProviderOf: chain => (chain.isTestnet ? testOpenapi : openapi),
  getCexInfo: loadCexInfo,
})
