/*
 * Gathers the actions for trying out the wallet lock: locking, setting or clearing the password,
 * and seeing how long ago the last unlock was. Nearly everything depends on whether a custom
 * password exists, which useManagePasswordOnSettings tells. The work is done by functions from the
 * lock and password modules; this sheet only chooses which rows are offered and then closes
 * through TestRowsSheet.
 */
import {useAtom} from 'jotai'
import {APP_FEATURE_SWITCH} from '@/core/foundation/config/constants'
import {requestLockWalletAndBackToUnlockScreen} from '@/core/lock/autoLock/requestLockWalletAndBackToUnlockScreen'
import {LastUnlockTimeLabel} from '@/features/auth/developerLabels'
import {useManagePasswordOnSettings} from '@/features/auth/managePasswordSheets'
import {RcCountdown, RcLockWallet, RcManagePassword} from '../../settingsIcons'
import {visibilityAtom} from '../../sheets/visibilityAtom'
import {TestRowsSheet} from './TestRowsSheet'

const visibleAtom = visibilityAtom()

export function useWalletLockTestItemModalVisible() {
  const [walletLockTestItemModalVisible, setWalletTestItemModalVisible] = useAtom(visibleAtom)
  return {walletLockTestItemModalVisible, setWalletTestItemModalVisible}
}

export function WalletLockTestItemModal() {
  const {walletLockTestItemModalVisible, setWalletTestItemModalVisible} = useWalletLockTestItemModalVisible()
  const {hasSetupCustomPassword, openManagePasswordSheetModal, openResetPasswordAndKeyringSheetModal} =
    useManagePasswordOnSettings()
  // Locking and clearing the keyrings are disabled without a custom password, and as they have no
  // onDisabledPress, a press then does nothing. The password row stays visible when the feature is
  // switched off but a password is already set, so that it can still be cleared. The last row has
  // no handler and only displays its label.
  return (
    <TestRowsSheet
      visible={walletLockTestItemModalVisible}
      title="Test Wallet Lock"
      onClose={() => setWalletTestItemModalVisible(false)}
      rows={[
        {
          label: 'Lock Wallet',
          icon: RcLockWallet,
          disabled: !hasSetupCustomPassword,
          onPress: requestLockWalletAndBackToUnlockScreen,
        },
        {
          label: hasSetupCustomPassword ? 'Clear Password' : 'Set Up Password',
          icon: RcManagePassword,
          visible: APP_FEATURE_SWITCH.customizePassword || hasSetupCustomPassword,
          onPress: openManagePasswordSheetModal,
        },
        {
          label: 'Clear Password and Keyrings',
          icon: RcManagePassword,
          disabled: !hasSetupCustomPassword,
          onPress: openResetPasswordAndKeyringSheetModal,
        },
        {label: 'Time Since Last Unlock', icon: RcCountdown, rightNode: <LastUnlockTimeLabel />},
      ]}
    />
  )
}
