/*
 * Shares one copy of the person's token settings among all components that use the hook, read from
 * `preferenceService`.
 */
import {atom, useAtom} from 'jotai'
import {preferenceService} from '@/core/container'
import type {UserTokenSettings} from '@/core/preferences/preferenceStore'

const userTokenSettingsAtom = atom<UserTokenSettings>({
  pinedQueue: [],
  foldTokens: [],
  unfoldTokens: [],
  includeDefiAndTokens: [],
  excludeDefiAndTokens: [],
  foldNfts: [],
  unfoldNfts: [],
  foldDefis: [],
  unFoldDefis: [],
})
// Runs when the atom gets its first subscriber, so the empty lists above serve only until then.
userTokenSettingsAtom.onMount = setSettings => setSettings(preferenceService.getUserTokenSettingsSync())

/** What the person pinned, folded and excluded. After a change made elsewhere, call `fetchUserTokenSettings`. */
export function useUserTokenSettings() {
  // The setter changes only this shared copy and does not write to `preferenceService`.
  const [userTokenSettings, setUserTokenSettings] = useAtom(userTokenSettingsAtom)
  const fetchUserTokenSettings = async () => setUserTokenSettings(preferenceService.getUserTokenSettingsSync())
  return {userTokenSettings, setUserTokenSettings, fetchUserTokenSettings}
}
