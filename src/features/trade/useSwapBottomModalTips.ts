import {useTranslation} from 'react-i18next'
import {useWindowDimensions} from 'react-native'
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'

/** On a low screen the button would cover two lines of text otherwise. */
const MIN_HEIGHT = 250

/** Gives a function that explains something of a quote in a small sheet. */
export function useSwapBottomModalTips() {
  const {t} = useTranslation()
  const {height} = useWindowDimensions()
  return function showTips(text: string) {
    const id: string = createGlobalBottomSheetModal2024({
      name: 'DESCRIPTION',
      title: text,
      sections: [],
      nextButtonProps: {
        title: t('page.tokenDetail.excludeBalanceTipsButton'),
        onPress: () => removeGlobalBottomSheetModal2024(id),
      },
      bottomSheetModalProps: {
        snapPoints: [Math.max(height * 0.3, MIN_HEIGHT)],
        enableContentPanningGesture: true,
        enablePanDownToClose: true,
        enableDismissOnClose: true,
      },
    })
  }
}
