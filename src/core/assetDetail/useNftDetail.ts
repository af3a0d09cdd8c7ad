/*
 * Supplies the NFT detail screen with the holders of one NFT and with the step that begins a
 * transfer. For a single address the holding is made from the route's own account and record;
 * otherwise it comes from the cached lists of the own accounts. Sending settles which account pays
 * out, makes it current in the SendNFT scene, and only then opens the form with the record
 * reshaped for it.
 */
import {heldAs} from '@/core/accounts/accountUtils'
import {useMyAccounts} from '@/core/accounts/list/useAccounts'
import {useSwitchSceneCurrentAccount} from '@/core/accounts/scenes/useSwitchSceneCurrentAccount'
import {preferenceService} from '@/core/container'
import type {ListedNFT, NFTItem} from '@/core/foundation/api/records/nfts'
import type {RouteParams} from '@/core/foundation/navigation/RouteParams'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {collectionNameOf} from '@/core/portfolio/nfts/nftFacts'
import {useSendRoutes} from '@/core/recipients/useSendRoutes'
import {t} from '@/i18n'
import {type NftHolding, nftHoldings} from './holders'
import {useCachedAssets} from './useCachedAssets'

/** Who holds an NFT: one account, or any of the own ones. */
export function useNftDetail({token, isSingleAddress = false, account}: RouteParams['NftDetail']) {
  const {accounts} = useMyAccounts({disableAutoFetch: true})
  const {assetsMap} = useCachedAssets('nfts')
  const {switchSceneCurrentAccount} = useSwitchSceneCurrentAccount()
  const {navigateToSendPolyScreen} = useSendRoutes()
  const single = isSingleAddress ? (account ?? preferenceService.getFallbackAccount()) : null
  const holdings: NftHolding[] = single ? [{account: single, nft: token}] : nftHoldings(assetsMap, accounts, token)

  /** Rejects for an address that is only watched. */
  async function send({account: holder, nft}: NftHolding) {
    // nftHoldings gives a holding without an account when nobody is known to hold the NFT, and
    // then there is no one to send from.
    if (!holder) return
    const fromAccount = heldAs(holder, accounts) ?? holder
    if (fromAccount.type === KEYRING_TYPE.WatchAddressKeyring) {
      throw new Error(t('page.signTx.canOnlyUseImportedAddress'))
    }
    // Awaited, so that the scene already has its account when the form opens.
    await switchSceneCurrentAccount('SendNFT', fromAccount)
    const collectionName = collectionNameOf(nft)
    navigateToSendPolyScreen(isSingleAddress, {collectionName, nftItem: toNftItem(nft), fromAccount})
  }
  return {holdings, send}
}

/** A list's record may have an empty collection and an empty payment. Sending needs no payment. */
function toNftItem({collection, pay_token: _, ...nft}: ListedNFT): NFTItem {
  // A collection without an id becomes null; one without a name gets an empty name.
  const {id, name = ''} = collection ?? {}
  return {...nft, collection: id ? {...collection, id, name, chain: nft.chain} : null}
}
