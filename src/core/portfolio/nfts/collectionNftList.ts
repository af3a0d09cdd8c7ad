import type {ListedNFT, NFTCollection} from '@/core/foundation/api/records/nfts'
import {groupBy} from '@/core/foundation/lists'

/** A collection with those of its NFTs that a list holds. */
export type NftGroup<Nft> = Partial<NFTCollection> & {chain: string; nft_list: Nft[]}

/** One entry for each collection, where its first NFT stood. An NFT whose collection is unknown stands alone. */
export function collectionNftList<Nft extends ListedNFT>(nfts: readonly Nft[]): (Nft | NftGroup<Nft>)[] {
  const groups = groupBy(nfts, nft => collectionKey(nft) ?? nft)
  return [...groups.values()].map(members => {
    const [first] = members
    if (!collectionKey(first)) return first
    return {...first.collection, chain: first.chain, nft_list: members.map(nft => ({...nft, collection: null}))}
  })
}

function collectionKey({chain, collection_id, collection}: ListedNFT): string | undefined {
  return collection_id && collection?.id ? `${chain}:${collection.id}` : undefined
}

export function isNftGroup<Nft extends ListedNFT>(entry: Nft | NftGroup<Nft>): entry is NftGroup<Nft> {
  return 'nft_list' in entry && entry.nft_list.length > 0
}

/** The NFTs that an entry of the list stands for. */
export function nftsOf<Nft extends ListedNFT>(entry: Nft | NftGroup<Nft>): Nft[] {
  return isNftGroup(entry) ? entry.nft_list : [entry]
}
