import type {TokenTags} from '@/core/foundation/tokens/convertTokens'
import type {DisplayedToken} from '@/core/foundation/tokens/DisplayedToken'
import type {BalanceEntry, DisplayLists, ManagedToken} from '@/core/preferences/preferenceStore'
import {miniFoldThreshold} from '../display/miniFold'

type Taggable = Pick<DisplayedToken, '_tokenId' | 'chain' | 'is_core' | '_usdValue'>

/** A plain copy of a token with all its tags. */
export type Tagged<Token> = Omit<Token, 'patchHistory' | 'patchPrice'> & Required<TokenTags>

export function tokenKey({_tokenId, chain}: Pick<Taggable, '_tokenId' | 'chain'>): string {
  return `${_tokenId}-${chain}`
}

export function keysOfTokens(tokens: readonly ManagedToken[] = []): string[] {
  return tokens.map(({tokenId, chainId}) => tokenKey({_tokenId: tokenId, chain: chainId}))
}

/** Gives the tags of any number of tokens, and copies none of them. */
export function makeTagger(settings: DisplayLists): (token: Omit<Taggable, '_usdValue'>) => Required<TokenTags> {
  const choices = indexSettings(settings)
  return token => tagsOf(token, choices)
}

/** Also folds the small core tokens of a long list, which must have its most valuable token first. */
export function tagTokenList<Token extends Taggable>(
  tokens: readonly Token[],
  settings: DisplayLists,
): Tagged<Token>[] {
  const choices = indexSettings(settings)
  const threshold = miniFoldThreshold(tokens.filter(token => token.is_core).map(token => token._usdValue))
  return tokens.map(token => {
    const tags = tagsOf(token, choices)
    const isSmall = threshold !== undefined && token._usdValue < threshold
    // Whatever is not core is folded already, unless the person chose otherwise.
    if (isSmall && !tags._isFold && !tags._isPined && !choices.unfolded.has(tokenKey(token))) {
      tags._isFold = true
      tags._isMiniFold = true
    }
    return {...token, ...tags}
  })
}

/** The settings by token key: searching their lists for each of a thousand tokens would be slow. */
function indexSettings({
  pinedQueue,
  foldTokens,
  unfoldTokens,
  includeDefiAndTokens,
  excludeDefiAndTokens,
}: DisplayLists) {
  const keysOfEntries = (entries: readonly BalanceEntry[] = []) =>
    entries.filter(({type}) => type === 'token').map(({id, chainid}) => tokenKey({_tokenId: id, chain: chainid}))
  const pins = keysOfTokens(pinedQueue).map((key, index) => [key, index] as const)
  return {
    // Reversed, so that of two equal pins the first one counts.
    pinIndexes: new Map(pins.reverse()),
    folded: new Set(keysOfTokens(foldTokens)),
    unfolded: new Set(keysOfTokens(unfoldTokens)),
    included: new Set(keysOfEntries(includeDefiAndTokens)),
    excluded: new Set(keysOfEntries(excludeDefiAndTokens)),
  }
}

function tagsOf(token: Omit<Taggable, '_usdValue'>, choices: ReturnType<typeof indexSettings>): Required<TokenTags> {
  const key = tokenKey(token)
  const _pinIndex = choices.pinIndexes.get(key) ?? -1
  const _isPined = _pinIndex >= 0
  const _isExcludeBalance = choices.excluded.has(key) || !(token.is_core || choices.included.has(key))
  const _isManualFold = choices.folded.has(key)
  const isPlacedByHand = _isManualFold || choices.unfolded.has(key)
  const isFolded = isPlacedByHand ? _isManualFold : !token.is_core || _isExcludeBalance
  const _isMiniFold = !isPlacedByHand && Boolean(token.is_core) && _isExcludeBalance
  return {_isPined, _pinIndex, _isExcludeBalance, _isFold: isFolded && !_isPined, _isManualFold, _isMiniFold}
}
