/*
 * Draws an info button over a corner of its parent. A press opens a global sheet with the
 * explanation, whose title is also the spoken label of the button. No state is kept here: the id
 * of the sheet lives on in the handler that closes it.
 */
import {useTranslation} from 'react-i18next'
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native'
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconInfoCC} from '@/ui/icons/commonIcons'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** In the lower right corner of an asset that is left out of the balance. A press says so. */
export function ExcludedTip({style}: {style?: StyleProp<ViewStyle>}) {
  const {t} = useTranslation()
  const {colors2024} = useTheme2024()
  const title = t('page.tokenDetail.excludeBalanceTips')

  function explain() {
    // The handler below may mention id although it is still being assigned, because it reads it
    // only on a later press.
    const id: string = createGlobalBottomSheetModal2024({
      name: 'DESCRIPTION',
      title,
      sections: [],
      nextButtonProps: {
        title: t('page.tokenDetail.excludeBalanceTipsButton'),
        onPress: () => removeGlobalBottomSheetModal2024(id),
      },
      bottomSheetModalProps: {
        snapPoints: ['40%'],
        enableContentPanningGesture: true,
        enablePanDownToClose: true,
        enableDismissOnClose: true,
      },
    })
  }

  return (
    <TouchableView aria-label={title} onPress={explain} style={[styles.button, style]}>
      <RcIconInfoCC width={14} height={14} color={colors2024['neutral-foot']} />
    </TouchableView>
  )
}

/**
 * The icon measures 14 but the button 44, which leaves 15 on each side for the finger.
 */
const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
