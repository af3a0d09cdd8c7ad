import {type Ref, useImperativeHandle, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {TIME_SETTINGS} from '@/core/lock/autoLock/autoLockTimes'
import {useAutoLockTimeMs} from '@/core/lock/hooks/autoLockState'
import {ChoiceSheet} from './ChoiceSheet'

export function SelectAutolockTimeBottomSheetModal({ref}: {ref: Ref<{present: () => void}>}) {
  const {t} = useTranslation()
  const {autoLockMs, onAutoLockTimeMsChange} = useAutoLockTimeMs()
  const [isVisible, setIsVisible] = useState(false)
  useImperativeHandle(ref, () => ({present: () => setIsVisible(true)}))
  return (
    <ChoiceSheet
      visible={isVisible}
      title={t('page.setting.autoLockTime')}
      choices={TIME_SETTINGS.map(({getLabel, milliseconds}) => ({title: getLabel(t), value: milliseconds}))}
      chosen={autoLockMs}
      onChoose={onAutoLockTimeMsChange}
      onClose={() => setIsVisible(false)}
    />
  )
}
