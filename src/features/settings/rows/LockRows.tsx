/*
 * Shows the rows for biometrics and for the auto-lock time. Each press first asks
 * `shouldRedirectToSetPasswordBefore`, and only if that doesn't lead away does it act through a
 * ref: on the switch in the first row, or on the sheet rendered below the rows.
 */
import {useTranslation} from 'react-i18next'
import {APP_FEATURE_SWITCH} from '@/core/foundation/config/constants'
import {sheetModalRefsNeedLock} from '@/core/lock/autoLock/sheetModalRefsNeedLock'
import {useLoadLockInfo} from '@/core/lock/hooks/useLoadLockInfo'
import {useSetPasswordFirst} from '@/core/lock/hooks/useSetPasswordFirst'
import {AutoLockSettingLabel} from '@/features/auth/AutoLockSettingLabel'
import {useBiometrics} from '@/features/auth/useBiometrics'
import {useWhileInFront} from '@/ui/navigation/useWhileInFront'
import {Block, RightText} from '../Block'
import {RcAutoLockTime, RcFaceId, RcFingerprint} from '../settingsIcons'
import {SelectAutolockTimeBottomSheetModal} from '../sheets/SelectAutolockTimeBottomSheetModal'
import {SwitchBiometricsAuthentication} from './SwitchBiometricsAuthentication'

/**
 * These refs belong to a shared module object, not to this component, so one mounted `LockRows` at
 * a time should fill them. They are null until their components mount, which is why each call uses
 * `?.`.
 */
const {switchBiometricsRef, selectAutolockTimeRef} = sheetModalRefsNeedLock

/** Both need a password of the person's own. Without one they lead there, and that screen finishes what was asked. */
export function LockRows() {
  const {t} = useTranslation()
  const {shouldRedirectToSetPasswordBefore} = useSetPasswordFirst()
  // The label and icon follow the kind of biometrics the phone offers, and the row is disabled
  // when none can be set up.
  const {defaultTypeLabel, isFaceID, couldSetupBiometrics} = useFreshBiometrics()

  function toggleBiometrics() {
    // Called without a value, `toggle` asks for the opposite of the current state.
    if (!shouldRedirectToSetPasswordBefore({onSettingsAction: 'setBiometrics'})) switchBiometricsRef.current?.toggle()
  }
  function chooseAutoLockTime() {
    // `onSettingsAction` tells the password screen which of the two rows was pressed, so it has to
    // match the row.
    if (shouldRedirectToSetPasswordBefore({onSettingsAction: 'setAutoLockTime'})) return
    selectAutolockTimeRef.current?.present()
  }

  return (
    <>
      <Block.Item
        label={defaultTypeLabel}
        icon={isFaceID ? RcFaceId : RcFingerprint}
        rightNode={<SwitchBiometricsAuthentication ref={switchBiometricsRef} />}
        visible={APP_FEATURE_SWITCH.biometricsAuth}
        disabled={!couldSetupBiometrics}
        onPress={toggleBiometrics}
      />
      <Block.Item
        label={t('page.setting.autoLockTime')}
        icon={RcAutoLockTime}
        rightTextNode={
          <RightText>
            <AutoLockSettingLabel />
          </RightText>
        }
        onPress={chooseAutoLockTime}
      />
      <SelectAutolockTimeBottomSheetModal ref={selectAutolockTimeRef} />
    </>
  )
}

/** Other screens, or the phone's own settings, may have changed what is possible: it is read on each return. */
function useFreshBiometrics() {
  const {computed, fetchBiometrics} = useBiometrics()
  const {fetchLockInfo} = useLoadLockInfo()
  // The two readings don't depend on each other, so they run side by side.
  useWhileInFront(() => Promise.all([fetchBiometrics(), fetchLockInfo()]))
  return computed
}
