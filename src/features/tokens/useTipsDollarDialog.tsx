/*
 * Gives a function that opens a global sheet with an icon, a title, one description and a button
 * to close it. Texts and colour come from hooks, so they are read while the calling component
 * renders, and the sheet shows those of the last render before it was opened.
 */
import {useTranslation} from 'react-i18next'
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {useTheme2024} from '@/ui/theme/useTheme2024'

const DollarIcon = glyphIcon('circleDollarSign', {size: 50, strokeWidth: 1.5})

/** Opens the sheet that explains where the tokens of copy trading come from. */
export function useTipsDollarDialog() {
  const {t} = useTranslation()
  const {colors2024} = useTheme2024()

  function showTipsDollarDialog() {
    const id: string = createGlobalBottomSheetModal2024({
      name: 'DESCRIPTION',
      logoDom: <DollarIcon color={colors2024['orange-default']} style={{flexShrink: 0}} />,
      title: t('page.copyTrading.tipsDollar.title'),
      titleStyle: {marginTop: 12},
      sections: [{description: t('page.copyTrading.tipsDollar.description')}],
      sectionStyle: {marginTop: 8},
      nextButtonProps: {
        title: t('page.newAddress.whatIsSeedPhrase.GotIt'),
        // The handler may use id although the call that yields it is still being prepared, because
        // it runs only on a press, after id is set.
        onPress: () => removeGlobalBottomSheetModal2024(id),
      },
      bottomSheetModalProps: {snapPoints: [370], enableContentPanningGesture: true, enablePanDownToClose: true},
    })
  }
  return {showTipsDollarDialog}
}
