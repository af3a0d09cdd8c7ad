import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import type {ReactNode} from 'react'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {TouchableView, type TouchableViewProps} from '@/ui/components/TouchableView'
import {useSafeAndroidBottomSizes} from '@/ui/layout/useSafeAndroidBottomSizes'
import {AppBottomSheetModal} from '@/ui/sheets/AppBottomSheetModal'
import {AppBottomSheetModalTitle} from '@/ui/sheets/AppBottomSheetModalTitle'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {BottomSheetHandlableView} from '@/ui/sheets/BottomSheetHandlableView'
import {useControlledSheet} from '@/ui/sheets/useControlledSheet'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

/** The handle and the title. */
const TOP_HEIGHT = 62
const ROW_HEIGHT = 60
const ROW_GAP = 12
const BOTTOM_ROOM = 34

/** Of a sheet that holds so many rows and nothing else. */
export function heightOfRows(count: number): number {
  return TOP_HEIGHT + count * (ROW_HEIGHT + ROW_GAP) - ROW_GAP + BOTTOM_ROOM
}

interface RowsSheetProps {
  visible: boolean
  title: string
  /** Without the room for Android's bar. */
  height: number
  /** Once the sheet is gone. The caller must turn `visible` off. */
  onClose: () => void
  children: ReactNode
}

/** The frame of the settings' classic sheets: a title over rows, which scroll on a low screen. */
export function RowsSheet({visible, title, height, onClose, children}: RowsSheetProps) {
  const {styles} = useThemeStyles(getStyles)
  const sheet = useControlledSheet(visible)
  const {top} = useSafeAreaInsets()
  const {safeSizes} = useSafeAndroidBottomSizes({sheet: height, bottomRoom: BOTTOM_ROOM})
  return (
    <AppBottomSheetModal
      ref={sheet}
      snapPoints={[safeSizes.sheet]}
      topInset={top}
      enableContentPanningGesture={false}
      keyboardBlurBehavior="restore"
      backgroundStyle={styles.background}
      handleStyle={styles.background}
      onDismiss={onClose}
    >
      <AutoLockView as="BottomSheetView" style={styles.content}>
        <BottomSheetHandlableView>
          <AppBottomSheetModalTitle title={title} style={styles.title} />
        </BottomSheetHandlableView>
        <BottomSheetScrollView contentContainerStyle={[styles.list, {paddingBottom: safeSizes.bottomRoom}]}>
          {children}
        </BottomSheetScrollView>
      </AutoLockView>
    </AppBottomSheetModal>
  )
}

interface SheetRowProps extends TouchableViewProps {
  icon?: ReactNode
  label: string
  /** The right side. */
  children?: ReactNode
}

export function SheetRow({icon, label, children, style, ...touchable}: SheetRowProps) {
  const {styles} = useThemeStyles(getStyles)
  return (
    <TouchableView pressOpacity={0.6} {...touchable} style={[styles.row, style]}>
      {icon}
      <Text maxFontSizeMultiplier={MAX_SCALE_IN_BOX} style={styles.label}>
        {label}
      </Text>
      {children}
    </TouchableView>
  )
}

const getStyles = createGetStyles(colors => ({
  background: {backgroundColor: colors['neutral-bg-2']},
  content: {flex: 1},
  title: {paddingTop: 6, marginBottom: 13},
  list: {gap: ROW_GAP, paddingHorizontal: 20},
  row: {
    height: ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    borderRadius: 8,
    backgroundColor: colors['neutral-card-1'],
  },
  label: {flex: 1, fontSize: 16, fontWeight: '500', color: colors['neutral-title-1']},
}))
