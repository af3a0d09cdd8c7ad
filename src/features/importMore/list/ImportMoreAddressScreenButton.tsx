import {createGlobalBottomSheetModal, removeGlobalBottomSheetModal} from '@/core/foundation/sheets/globalSheets'
import {secretHolder} from '@/core/keyring/secretHolder'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {SettingsButton} from '../settings/SettingsButton'

/** In the header of the classic screen. */
export function ImportMoreAddressScreenButton({tintColor}: {tintColor?: string}) {
  const {secret} = useRouteParams<'ImportMoreAddress'>()

  function openSettings() {
    const id = createGlobalBottomSheetModal({
      name: 'SETTING_HDKEYRING',
      ...secretHolder.get(secret),
      onDone: () => void removeGlobalBottomSheetModal(id),
    })
  }

  return <SettingsButton color={tintColor} onPress={openSettings} />
}
