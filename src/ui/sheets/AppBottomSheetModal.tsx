import {BottomSheetModal, type BottomSheetModalProps} from '@gorhom/bottom-sheet'
import type {BottomSheetModalMethods} from '@gorhom/bottom-sheet/lib/typescript/types'
import type {Ref} from 'react'
import {StyleSheet} from 'react-native'
import {useThemeStyles} from '../theme/useThemeStyles'
import {getBottomSheetHandleStyles} from './getBottomSheetHandleStyles'
import {
  RefreshAutoLockBottomSheetBackdrop,
  type RefreshAutoLockBottomSheetBackdropProps,
} from './RefreshAutoLockBottomSheetBackdrop'
import {sheetParts} from './sheetParts'
import {useAutoLockBottomSheetModalOnChange} from './useAutoLockBottomSheetModalOnChange'

export interface AppBottomSheetModalProps extends BottomSheetModalProps {
  ref?: Ref<BottomSheetModalMethods>
  /** For the standard backdrop. */
  backdropProps?: Partial<RefreshAutoLockBottomSheetBackdropProps>
}

/** The app's bottom sheet. It opens above the sheets that are open, and every movement of it counts as activity. */
export function AppBottomSheetModal({backdropProps, onChange, ...props}: AppBottomSheetModalProps) {
  const {styles, colors} = useThemeStyles(getBottomSheetHandleStyles)
  const {handleChange} = useAutoLockBottomSheetModalOnChange(onChange)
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
      {...sheetParts}
      {...props}
      onChange={handleChange}
      backgroundStyle={[{backgroundColor: colors['neutral-bg-1']}, props.backgroundStyle]}
      handleStyle={StyleSheet.flatten([styles.handle, props.handleStyle])}
      handleIndicatorStyle={StyleSheet.flatten([styles.handleIndicator, props.handleIndicatorStyle])}
    />
  )
}
