/*
 * Wraps the library's modal sheet with the app's theme, backdrop and auto-lock handling. Props are
 * layered: the defaults stand before the caller's props and give way to them, while the removal
 * props, the change handler and the merged styles stand after them and win.
 */
import {BottomSheetModal, type BottomSheetModalProps} from '@gorhom/bottom-sheet'
import type {BottomSheetModalMethods} from '@gorhom/bottom-sheet/lib/typescript/types'
import type {Ref} from 'react'
import {StyleSheet, useWindowDimensions} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useThemeStyles} from '../theme/useThemeStyles'
import {
  RefreshAutoLockBottomSheetBackdrop,
  type RefreshAutoLockBottomSheetBackdropProps,
} from './autoLock/RefreshAutoLockBottomSheetBackdrop'
import {useAutoLockBottomSheetModalOnChange} from './autoLock/useAutoLockBottomSheetModalOnChange'
import {getBottomSheetHandleStyles} from './parts/getBottomSheetHandleStyles'
import {sheetParts} from './parts/sheetParts'
import {useRemovalWithOwner} from './useRemovalWithOwner'

/** A press on the backdrop closes a sheet, so a strip of it stays in reach on a low screen too. */
const BACKDROP_STRIP = 32

export interface AppBottomSheetModalProps extends BottomSheetModalProps {
  ref?: Ref<BottomSheetModalMethods>
  /** For the standard backdrop. */
  backdropProps?: Partial<RefreshAutoLockBottomSheetBackdropProps>
}

/** The app's bottom sheet. It opens above the sheets that are open, and every movement of it counts as activity. */
export function AppBottomSheetModal({backdropProps, onChange, snapPoints, ...props}: AppBottomSheetModalProps) {
  const {styles, colors} = useThemeStyles(getBottomSheetHandleStyles)
  // The caller's onChange is taken out of the props and goes through this hook, because
  // handleChange is the only change handler the sheet receives.
  const {handleChange} = useAutoLockBottomSheetModalOnChange(onChange)
  const removal = useRemovalWithOwner(props)
  const room = useWindowDimensions().height - useSafeAreaInsets().top - BACKDROP_STRIP
  // Numbers are capped at the room: in a window 800 high with a top inset of 50, room is 800 - 50
  // - 32 = 718, so 900 becomes 718 and 400 stays. Strings, such as percentages, pass unchanged.
  const fit = (height: number | string) => (typeof height === 'number' ? Math.min(height, room) : height)
  // A backdropComponent from the caller replaces the standard backdrop, and backdropProps then
  // have no effect. Snap points that are not a plain array are passed on without the cap.
  return (
    <BottomSheetModal
      backdropComponent={backdrop => (
        <RefreshAutoLockBottomSheetBackdrop
          {...backdrop}
          {...backdropProps}
          appearsOnIndex={0}
          disappearsOnIndex={-1}
        />
      )}
      stackBehavior="push"
      enableDynamicSizing={false}
      maxDynamicContentSize={room}
      snapPoints={Array.isArray(snapPoints) ? snapPoints.map(fit) : snapPoints}
      {...sheetParts}
      {...props}
      {...removal}
      onChange={handleChange}
      backgroundStyle={[{backgroundColor: colors['neutral-bg-1']}, props.backgroundStyle]}
      handleStyle={StyleSheet.flatten([styles.handle, props.handleStyle])}
      handleIndicatorStyle={StyleSheet.flatten([styles.handleIndicator, props.handleIndicatorStyle])}
    />
  )
}
