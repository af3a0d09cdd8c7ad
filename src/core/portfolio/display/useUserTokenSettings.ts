import {atom, useAtom} from 'jotai'
import {preferenceService} from '@/core/container'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {UserTokenSettings} from '@/core/services/preferences/preferenceStore'

type TokenRef = Pick<TokenItem, 'id' | 'chain'>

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
userTokenSettingsAtom.onMount = setSettings => setSettings(preferenceService.getUserTokenSettingsSync())

/** What the person pinned, folded and excluded. After a change made elsewhere, call `fetchUserTokenSettings`. */
export function useUserTokenSettings() {
  const [userTokenSettings, setUserTokenSettings] = useAtom(userTokenSettingsAtom)
  const readSettings = () => setUserTokenSettings(preferenceService.getUserTokenSettingsSync())

  return {
    userTokenSettings,
    setUserTokenSettings,
    fetchUserTokenSettings: async () => readSettings(),
    pinToken({id, chain}: TokenRef) {
      preferenceService.pinToken({tokenId: id, chainId: chain})
      readSettings()
    },
    removePinedToken({id, chain}: TokenRef) {
      preferenceService.removePinedToken({tokenId: id, chainId: chain})
      readSettings()
    },
  }
}
