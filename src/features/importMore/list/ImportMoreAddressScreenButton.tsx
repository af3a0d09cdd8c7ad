/*
 * Gives the classic screen's header a settings button, which opens the seed phrase settings in a
 * global sheet and removes that sheet by its id when done.
 */
import {createGlobalBottomSheetModal, removeGlobalBottomSheetModal} from '@/core/foundation/sheets/globalSheets'
import {SettingsButton} from '../settings/SettingsButton'

/** In the header of the classic screen. */
export function ImportMoreAddressScreenButton({tintColor}: {tintColor?: string}) {
  function openSettings() {
    const id = createGlobalBottomSheetModal({
      name: 'SETTING_HDKEYRING',
      onDone: () => void removeGlobalBottomSheetModal(id),
    })
  }

  return <SettingsButton color={tintColor} onPress={openSettings} />
}
