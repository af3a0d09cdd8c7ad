import {atom, getDefaultStore} from 'jotai'
import {preferenceService} from '@/core/container'
import {ASSET_KINDS, type AssetKind, type ShownAssets} from '../assetKinds'
import type {AddressAssets, AssetsMap} from './combineAssets'

const store = getDefaultStore()

/** The lists of the addresses that are shown together. */
export const assetAtom = atom<AssetsMap>({})

/** Replaces one kind of list of these addresses, in one change of the map. */
export function updateLists<Kind extends AssetKind>(
  kind: Kind,
  lists: readonly (readonly [string, ShownAssets[Kind][]])[],
) {
  if (!lists.length) return
  const map: Record<string, AddressAssets> = {...store.get(assetAtom)}
  for (const [address, list] of lists) {
    const owner = address.toLowerCase()
    map[owner] = {...map[owner], [kind]: list}
  }
  store.set(assetAtom, map)
}

/** Applies the person's present settings to one kind of list of every address, without loading it. */
export function retagLists<Kind extends AssetKind>(kind: Kind) {
  const settings = preferenceService.getUserTokenSettingsSync()
  const lists = Object.entries(store.get(assetAtom)).flatMap(([address, assets]) => {
    const list = assets[kind]
    return list ? [[address, ASSET_KINDS[kind].retag(list, settings)] as const] : []
  })
  updateLists(kind, lists)
}
