/*
 * Draws a sheet's backdrop and gives the Escape key the same outcome as a press: the auto-lock
 * timer restarts, the caller's `onPress` runs and the sheet closes. The key is listened to only
 * while this backdrop is seen.
 */
import {BottomSheetBackdrop, useBottomSheet} from '@gorhom/bottom-sheet'
import {type ComponentProps, useEffect, useEffectEvent} from 'react'
import {useTranslation} from 'react-i18next'
import {uiRefreshTimeout} from '@/core/lock/apisAutoLock'
import {onEscapeKey} from '@/platform/backButton'
import {useSeenBackdrop} from '../openSheets'

export type RefreshAutoLockBottomSheetBackdropProps = ComponentProps<typeof BottomSheetBackdrop>

/** Darkens what is under a sheet. A press on it closes the sheet and counts as activity, and so does the Escape key. */
export function RefreshAutoLockBottomSheetBackdrop({onPress, ...props}: RefreshAutoLockBottomSheetBackdropProps) {
  const {t} = useTranslation()
  const isSeen = useSeenBackdrop(props)
  const {close} = useBottomSheet()
  // An unset behaviour counts as 'close'. With any other, such as 'none', `closeByKey` gives false
  // and does nothing.
  const closes = (props.pressBehavior ?? 'close') === 'close'

  function press() {
    uiRefreshTimeout()
    onPress?.()
  }
  const closeByKey = useEffectEvent(() => {
    if (!closes) return false
    press()
    // After a real press the library's backdrop closes the sheet itself; the key does not go
    // through it.
    close()
    return true
  })
  useEffect(() => (isSeen ? onEscapeKey(() => closeByKey()) : undefined), [isSeen])

  return (
    <BottomSheetBackdrop
      accessibilityLabel={t('component.sheetBackdrop')}
      accessibilityHint={t('component.closesSheet')}
      {...props}
      onPress={press}
    />
  )
}
