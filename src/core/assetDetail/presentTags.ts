/** A detail screen keeps the record that it was opened with, so its tags follow from the settings as they are now. */

import type {TaggedToken} from '@/core/foundation/tokens/convertTokens'
import type {ProjectFields} from '@/core/portfolio/defi/DisplayedProject'
import {keysOfTokens, makeTagger, tokenKey} from '@/core/portfolio/tokens/tagTokens'
import type {UserTokenSettings} from '@/core/preferences/preferenceStore'

export function withTokenTags(token: TaggedToken, settings: UserTokenSettings): TaggedToken {
  const tags = makeTagger(settings)(token)
  // Only the list that the token came from knows whether it is small beside the others.
  const isSmall = Boolean(token._isMiniFold) && !token._isExcludeBalance
  const isKeptOpen = tags._isPined || keysOfTokens(settings.unfoldTokens).includes(tokenKey(token))
  return {...token, ...tags, _isFold: tags._isFold || (isSmall && !isKeptOpen)}
}

export function withProjectTags(project: ProjectFields, settings: UserTokenSettings): ProjectFields {
  const {id} = project
  const _isExcludeBalance = settings.excludeDefiAndTokens.some(entry => entry.type === 'defi' && entry.id === id)
  const _isFold = settings.foldDefis.includes(id) || (project._isFold && !settings.unFoldDefis.includes(id))
  return {...project, _isExcludeBalance, _isFold}
}
