import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import {useTranslation} from 'react-i18next'
import {useWindowDimensions, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {FooterButtonGroup} from '@/ui/components/FooterButtonGroup'
import {Text} from '@/ui/components/Text'
import {AppBottomSheetModal} from '@/ui/sheets/AppBottomSheetModal'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {makeBottomSheetProps} from '@/ui/sheets/makeBottomSheetProps'
import {useControlledSheet} from '@/ui/sheets/useControlledSheet'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {WarningIcon} from './AlertCard'

interface Answers {
  isBusy: boolean
  onClose: () => void
  onConfirm: () => void
}

/** Asks before pending transactions are removed from the wallet's own list. */
export function CancelTxConfirmPopup({visible, ...answers}: Answers & {visible: boolean}) {
  const {colors2024} = useTheme2024()
  const sheet = useControlledSheet(visible)
  const {height} = useWindowDimensions()
  return (
    <AppBottomSheetModal
      ref={sheet}
      enableDynamicSizing
      maxDynamicContentSize={height - 200}
      onDismiss={answers.onClose}
      {...makeBottomSheetProps({colors: colors2024, linearGradientType: 'bg1'})}
    >
      <BottomSheetScrollView>
        <CancelTxConfirmPopupContent {...answers} />
      </BottomSheetScrollView>
    </AppBottomSheetModal>
  )
}

function CancelTxConfirmPopupContent({isBusy, onClose, onConfirm}: Answers) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  const {bottom} = useSafeAreaInsets()
  return (
    <AutoLockView style={[styles.content, {paddingBottom: bottom}]}>
      <View style={styles.texts}>
        <Text role="heading" style={styles.title}>
          {t('page.activities.signedTx.CancelTxConfirmPopup.title')}
        </Text>
        <Text style={styles.description}>{t('page.activities.signedTx.CancelTxConfirmPopup.desc')}</Text>
        <View style={styles.warning}>
          <View>
            <WarningIcon color={colors2024['red-default']} />
          </View>
          <Text style={styles.warningText}>{t('page.activities.signedTx.CancelTxConfirmPopup.warning')}</Text>
        </View>
      </View>
      <FooterButtonGroup loading={isBusy} onCancel={onClose} onConfirm={onConfirm} />
    </AutoLockView>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  content: {minHeight: 364, justifyContent: 'space-between'},
  texts: {gap: 20, paddingTop: 8, paddingHorizontal: 20},
  title: {...roundedFont(20, '800', 24), textAlign: 'center', color: colors2024['neutral-title-1']},
  description: {...roundedFont(16, '400', 22), textAlign: 'center', color: colors2024['neutral-body']},
  warning: {flexDirection: 'row', gap: 8, padding: 12, borderRadius: 12, backgroundColor: colors2024['red-light-1']},
  warningText: {...roundedFont(14, '500', 19), flex: 1, color: colors2024['neutral-title-1']},
}))
