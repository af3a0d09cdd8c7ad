import {type PrimitiveAtom, useAtomValue} from 'jotai'
import {useEffect, useMemo} from 'react'
import {useAppOrmSyncEvents} from '@/core/database/useAppOrmSyncEvents'
import {ASSET_KINDS, type AssetKind} from '../assetKinds'
import {
  singleDeFiNounceAtom,
  singleNFTNounceAtom,
  singleTokenNounceAtom,
  useRetag,
} from '../display/useTriggerTagAssets'
import {AddressList, type HeldListAtom} from './AddressList'

const RETAG_COUNTERS: Record<AssetKind, PrimitiveAtom<number>> = {
  tokens: singleTokenNounceAtom,
  portfolios: singleDeFiNounceAtom,
  nfts: singleNFTNounceAtom,
}

/** Keeps the list of an address in step with the cache and the person's settings. The caller decides when it loads. */
export function useAddressList<Kind extends AssetKind>(kind: Kind, address?: string, heldAtom?: HeldListAtom<Kind>) {
  const owner = address?.toLowerCase() ?? ''
  // Not for speed: the list holds the state, so it must last as long as the address.
  const list = useMemo(() => new AddressList(kind, owner, heldAtom), [kind, owner, heldAtom])
  useEffect(() => list.open(), [list])
  useAppOrmSyncEvents({taskFor: [ASSET_KINDS[kind].task], onRemoteDataUpserted: event => list.hear(event)})
  useRetag(RETAG_COUNTERS[kind], () => list.retag())
  return {list, data: useAtomValue(list.dataAtom), status: useAtomValue(list.statusAtom)}
}
