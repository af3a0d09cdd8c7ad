/*
 * Shows a card that opens a guide in a bottom sheet when pressed. The card keeps no state of its
 * own: `openGuide` asks the global sheets for one by name, holds the id in a closure and removes
 * the sheet by it on closing.
 */
import {LinearGradient} from 'expo-linear-gradient'
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {ThemeColors2024} from '@/ui/theme/ThemeColors2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'

const RcIconOnwardCC = glyphIcon('arrowRight', {size: 21, strokeWidth: 2.5})

/** Invites the owner of an unused wallet to put something in. */
export function FoundYourWalletGuide() {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  // The gradient comes first and is placed absolutely, so the texts lie over it and it has no part
  // in the card's height. The card hides its overflow, which cuts the gradient to the rounded
  // corners.
  return (
    <TouchableView style={styles.card} pressOpacity={0.6} onPress={openGuide}>
      <LinearGradient
        colors={[colors2024['brand-light-1'], colors2024['brand-light-2']]}
        start={{x: 0, y: 0}}
        end={{x: 1, y: 0}}
        style={StyleSheet.absoluteFill}
      />
      <View style={styles.titleRow}>
        <Text style={styles.title}>{t('page.nextComponent.multiAddressHome.foundGuideTitle')}</Text>
        <RcIconOnwardCC color={colors2024['neutral-title-1']} />
      </View>
      <Text style={styles.description}>{t('page.nextComponent.multiAddressHome.foundGuideDesc')}</Text>
    </TouchableView>
  )
}

function openGuide() {
  const id = createGlobalBottomSheetModal2024({
    name: 'FOUND_YOUR_WALLET_GUIDE',
    // The handler runs on closing, when `id` has long been set. Without it, nothing here would
    // remove the sheet after a swipe down has closed it.
    onClose: () => void removeGlobalBottomSheetModal2024(id),
    bottomSheetModalProps: {
      enableContentPanningGesture: true,
      enablePanDownToClose: true,
      enableDismissOnClose: true,
      // The sheet's picture reaches its top edge, so the handle lies over it.
      handleStyle: {height: 0, top: 12, paddingTop: 0, paddingBottom: 0, backgroundColor: 'transparent'},
      handleIndicatorStyle: {backgroundColor: ThemeColors2024.light['brand-disable']},
    },
  })
}

/**
 * The height is a minimum, so the card can grow with its text. Single lines need 22 + 2 + 18, with
 * paddings and borders 60, and stay within the 76. A second line of description makes 78, and the
 * card grows. The title may shrink, which leaves room for the arrow beside it.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {
    minHeight: 76,
    justifyContent: 'center',
    gap: 2,
    overflow: 'hidden',
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: colors2024['brand-light-2'],
  },
  titleRow: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8},
  title: {...roundedFont(18, '700', 22), flexShrink: 1, color: colors2024['neutral-title-1']},
  description: {...roundedFont(14, '400', 18), color: colors2024['neutral-body']},
}))
