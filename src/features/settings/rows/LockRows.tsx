import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent} from 'react'
import {useTranslation} from 'react-i18next'
import {APP_FEATURE_SWITCH} from '@/core/foundation/config/constants'
import {sheetModalRefsNeedLock} from '@/core/lock/autoLock/sheetModalRefsNeedLock'
import {useLoadLockInfo} from '@/core/lock/hooks/useLoadLockInfo'
import {useSetPasswordFirst} from '@/core/lock/hooks/useSetPasswordFirst'
import {AutoLockSettingLabel} from '@/features/auth/AutoLockSettingLabel'
import {useBiometrics} from '@/features/auth/useBiometrics'
import {Block, RightText} from '../Block'
import {RcAutoLockTime, RcFaceId, RcFingerprint} from '../settingsIcons'
import {SelectAutolockTimeBottomSheetModal} from '../sheets/SelectAutolockTimeBottomSheetModal'
import {SwitchBiometricsAuthentication} from './SwitchBiometricsAuthentication'

const {switchBiometricsRef, selectAutolockTimeRef} = sheetModalRefsNeedLock

/** Both need a password of the person's own. Without one they lead there, and that screen finishes what was asked. */
export function LockRows() {
  const {t} = useTranslation()
  const {shouldRedirectToSetPasswordBefore} = useSetPasswordFirst()
  const {defaultTypeLabel, isFaceID, couldSetupBiometrics} = useFreshBiometrics()

  function toggleBiometrics() {
    if (!shouldRedirectToSetPasswordBefore({onSettingsAction: 'setBiometrics'})) switchBiometricsRef.current?.toggle()
  }
  function chooseAutoLockTime() {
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

/** Other screens may have changed the password or the keychain: both are read whenever this one comes to the front. */
function useFreshBiometrics() {
  const {computed, fetchBiometrics} = useBiometrics()
  const {fetchLockInfo} = useLoadLockInfo()
  const isFocused = useIsFocused()
  const read = useEffectEvent(() => Promise.all([fetchBiometrics(), fetchLockInfo()]))
  useEffect(() => {
    if (isFocused) void read()
  }, [isFocused])
  return computed
}
