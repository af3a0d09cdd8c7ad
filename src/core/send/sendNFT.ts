/*
 * Sends an NFT from the form: it reports the attempt to analytics, names the token standard, and
 * hands the transfer to `transferNFT`. It resolves when that succeeds or may have succeeded, and
 * rejects on other errors.
 */
import type {KeyringAccount} from '@/core/accounts/Account'
import type {NFTItem} from '@/core/foundation/api/records/nfts'
import type {Chain} from '@/core/foundation/chains/Chain'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {getKRCategoryByType} from '@/core/keyring/accountKinds'
import {MaybeSentError} from '@/core/provider/push/MaybeSentError'
import {transferNFT} from './apiToken'

interface NftSend {
  account: KeyringAccount
  chain: Chain
  nft: NFTItem
  to: string
  amount: number
}

/** Always through the full approval. One that may have been sent counts as sent: the approval has said so. */
export async function sendNFT({account, chain, nft, to, amount}: NftSend): Promise<void> {
  const label = [chain.name, getKRCategoryByType(account.type) ?? '', account.brandName, 'nft'].join('|')
  // Not awaited, so the send doesn't wait for the report.
  void matomoRequestEvent({category: 'Send', action: 'createTx', label})
  // The record's flag has to become a standard's name here, because `transferNFT` chooses the
  // call's encoding by it.
  const piece = {contractId: nft.contract_id, tokenId: nft.inner_id, abi: nft.is_erc1155 ? 'ERC1155' : 'ERC721'}
  const transfer = {...piece, account, chainServerId: chain.serverId, to: to.toLowerCase(), amount}
  await transferNFT(transfer, {ga: {category: 'Send', source: 'sendNFT'}}).catch(error => {
    // A caller must not take a normal return as proof that the transaction is on the chain.
    if (!(error instanceof MaybeSentError)) throw error
  })
}
