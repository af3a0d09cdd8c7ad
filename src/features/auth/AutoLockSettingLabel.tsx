import {useTranslation} from 'react-i18next'
import type {StyleProp, TextStyle} from 'react-native'
import {autoLockLabel} from '@/core/lock/autoLock/autoLockTimes'
import {usePasswordStatus} from '@/core/lock/hooks/appLockState'
import {useAutoLockTimeMinites} from '@/core/lock/hooks/autoLockState'
import {Text} from '@/ui/components/Text'

/** The chosen time, in the settings. A wallet without a password of its own never locks, so it has none. */
export function AutoLockSettingLabel({style}: {style?: StyleProp<TextStyle>}) {
  const {autoLockMinutes} = useAutoLockTimeMinites()
  const {isUseCustomPwd} = usePasswordStatus()
  const {t} = useTranslation()
  return isUseCustomPwd && <Text style={style}>{autoLockLabel(autoLockMinutes, t)}</Text>
}
