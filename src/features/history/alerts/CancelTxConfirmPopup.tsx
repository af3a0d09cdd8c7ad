import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {transactionKey} from '@/core/history/list/listEntries'
import {describeGroup} from '@/core/history/rows/describeGroup'
import type {TransactionGroup} from '@/core/history/sent/TransactionGroup'
import {FooterButtonGroup} from '@/ui/components/FooterButtonGroup'
import {Text} from '@/ui/components/Text'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {AppBottomSheetModal} from '@/ui/sheets/AppBottomSheetModal'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {makeBottomSheetProps} from '@/ui/sheets/makeBottomSheetProps'
import {useControlledSheet} from '@/ui/sheets/useControlledSheet'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {TxCard} from '../rows/TxCard'
import {TxStatusItem} from '../TxStatusItem'
import {WarningIcon} from './AlertCard'

interface CancelTxConfirmProps {
  groups: readonly TransactionGroup[]
  onClose: () => void
  /** The signal ends with the sheet. */
  onConfirm: (visit: AbortSignal) => Promise<void>
}

/** Asks before pending transactions are removed from the wallet's own list. */
export function CancelTxConfirmPopup({visible, ...props}: CancelTxConfirmProps & {visible: boolean}) {
  const {colors2024} = useTheme2024()
  const sheet = useControlledSheet(visible)
  return (
    <AppBottomSheetModal
      ref={sheet}
      enableDynamicSizing
      onDismiss={props.onClose}
      {...makeBottomSheetProps({colors: colors2024, linearGradientType: 'bg1'})}
    >
      <BottomSheetScrollView>
        <CancelTxConfirmPopupContent {...props} />
      </BottomSheetScrollView>
    </AppBottomSheetModal>
  )
}

function CancelTxConfirmPopupContent({groups, onClose, onConfirm}: CancelTxConfirmProps) {
  const {t} = useTranslation()
  const confirm = useVisitAction(onConfirm)
  const {styles, colors2024} = useTheme2024({getStyle})
  const {bottom} = useSafeAreaInsets()
  return (
    <AutoLockView style={[styles.content, {paddingBottom: bottom}]}>
      <View style={styles.texts}>
        <Text role="heading" style={styles.title}>
          {t('page.activities.signedTx.CancelTxConfirmPopup.title')}
        </Text>
        <Text style={styles.description}>{t('page.activities.signedTx.CancelTxConfirmPopup.desc')}</Text>
        {groups.map(group => (
          <TxCard
            key={transactionKey(group)}
            facts={describeGroup(group, t)}
            chain={{chainId: group.chainId}}
            mark={<TxStatusItem status={1} isPending />}
            isFailed={false}
            style={styles.payment}
          />
        ))}
        <View style={styles.warning}>
          <View>
            <WarningIcon color={colors2024['red-default']} />
          </View>
          <Text style={styles.warningText}>{t('page.activities.signedTx.CancelTxConfirmPopup.warning')}</Text>
        </View>
      </View>
      <FooterButtonGroup loading={confirm.isBusy} onCancel={onClose} onConfirm={() => void confirm.run()} />
    </AutoLockView>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  content: {minHeight: 364, justifyContent: 'space-between'},
  texts: {gap: 16, paddingTop: 8, paddingHorizontal: 20},
  title: {...roundedFont(20, '800', 24), textAlign: 'center', color: colors2024['neutral-title-1']},
  description: {...roundedFont(16, '400', 22), textAlign: 'center', color: colors2024['neutral-body']},
  // A card's own colour is that of the sheet.
  payment: {backgroundColor: colors2024['neutral-bg-2']},
  warning: {flexDirection: 'row', gap: 8, padding: 12, borderRadius: 12, backgroundColor: colors2024['red-light-1']},
  warningText: {...roundedFont(14, '500', 19), flex: 1, color: colors2024['neutral-title-1']},
}))
