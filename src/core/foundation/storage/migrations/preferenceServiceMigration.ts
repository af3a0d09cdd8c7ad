/*
 * Merges the token lists that were kept for each address into single lists on the preference
 * store. The store's own lists come first and those of the addresses follow, so settings that are
 * already common keep their place at the front. Entries are reduced to their key fields and
 * compared as JSON text, then contradictions between the lists are settled before the result is
 * assigned.
 */
import {
  type DefiOrTokenKey,
  type MigratedServices,
  makeServiceMigration,
  type TokenKey,
  type TokenLists,
} from './ServiceMigrationTable'

export const preferenceServiceMigration = makeServiceMigration<MigratedServices['preference']>({
  '2024-12-25T00:00:00Z': () => {},
  /** Settings for each address become settings for all of them. */
  '2025-01-01T00:00:00Z': {
    shouldMigration: ({appVersion, semverModule}) => semverModule.gte(appVersion, '0.5.4'),
    migrate({service: {store}, _trimLegacyData}) {
      const byAddress = Object.values(store.tokenManageSettingMap)
      // Without settings by address the store stays untouched, yet the migration counts as applied
      // and its marker moves on.
      if (!byAddress.length) return
      // The new lists are stored before the old ones go: a failure in between loses nothing.
      Object.assign(store, mergeLists([store, ...byAddress]))
      _trimLegacyData(() => {
        store.tokenManageSettingMap = {}
      })
    },
  },
})

/** Each entry once, where it first occurs. Pinned wins over folded, folded over unfolded, excluded over included. */
function mergeLists(all: TokenLists[]): TokenLists {
  const tokens = (name: 'pinedQueue' | 'foldTokens' | 'unfoldTokens') =>
    distinct(all.flatMap(lists => lists[name] ?? []).map(tokenKey))
  const balances = (name: 'includeDefiAndTokens' | 'excludeDefiAndTokens') =>
    distinct(all.flatMap(lists => lists[name] ?? []).map(defiOrTokenKey))

  const pinned = tokens('pinedQueue')
  const folded = without(tokens('foldTokens'), pinned)
  // Pinned must be taken out here as well: a token that is pinned, folded and unfolded is already
  // gone from folded, so that list alone would let it through.
  const unfolded = without(without(tokens('unfoldTokens'), pinned), folded)
  const excluded = balances('excludeDefiAndTokens')
  return {
    pinedQueue: [...pinned.values()],
    foldTokens: [...folded.values()],
    unfoldTokens: [...unfolded.values()],
    includeDefiAndTokens: [...without(balances('includeDefiAndTokens'), excluded).values()],
    excludeDefiAndTokens: [...excluded.values()],
  }
}

/**
 * Builds a new object with fixed field order and text values, so chain 1 and chain '1' give the
 * same JSON and further fields cannot make two entries differ.
 */
function tokenKey({chainId, tokenId}: TokenKey): TokenKey {
  return {chainId: String(chainId), tokenId: String(tokenId)}
}

function defiOrTokenKey({chainid, id, type}: DefiOrTokenKey): DefiOrTokenKey {
  return {chainid: String(chainid), id: String(id), type: String(type)}
}

function distinct<T>(entries: T[]): Map<string, T> {
  const byText = new Map<string, T>()
  for (const entry of entries) {
    const text = JSON.stringify(entry)
    if (!byText.has(text)) byText.set(text, entry)
  }
  // A Map keeps the order of insertion, which becomes the order of the stored list.
  return byText
}

function without<T>(entries: Map<string, T>, others: Map<string, T>): Map<string, T> {
  return new Map([...entries].filter(([text]) => !others.has(text)))
}
