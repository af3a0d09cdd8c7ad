import type {BottomSheetModalMethods} from '@gorhom/bottom-sheet/lib/typescript/types'
import {createRef} from 'react'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {usePasswordStatus} from '@/core/lock/hooks/appLockState'
import {useSheetModals} from '@/ui/sheets/useSheetModal'

/** The settings screen attaches its sheets to these; other screens may open them. */
const managePasswordSheetRefs = {
  setupPasswordModalRef: createRef<BottomSheetModalMethods>(),
  clearPasswordModalRef: createRef<BottomSheetModalMethods>(),
  resetPasswordAndKeyringModalRef: createRef<BottomSheetModalMethods>(),
}

export function useSheetModalsForManagingPassword() {
  return useSheetModals(managePasswordSheetRefs)
}

export function useManagePasswordOnSettings() {
  const {isUseCustomPwd} = usePasswordStatus()
  const {toggleShowSheetModal} = useSheetModalsForManagingPassword()

  function openManagePasswordSheetModal() {
    if (isUseCustomPwd) void toggleShowSheetModal('clearPasswordModalRef', true)
    else naviPush(RootNames.StackSettings, {screen: RootNames.SetPassword, params: {source: 'settings'}})
  }

  return {
    hasSetupCustomPassword: isUseCustomPwd,
    openManagePasswordSheetModal,
    openResetPasswordAndKeyringSheetModal: () => void toggleShowSheetModal('resetPasswordAndKeyringModalRef', true),
  }
}
