/*
 * Asks for consent before a deposit by token, as that gives up the transaction that waits. It
 * keeps no state: the parent raises it through `visible` and has to lower it again in both
 * callbacks, since nothing here does so. The modal and its cancel button share `onCancel`, so the
 * parent cannot tell the two ways of backing out apart.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {CentredModal} from '@/ui/components/CentredModal'
import {FooterButtonGroup} from '@/ui/components/FooterButtonGroup'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

interface AlertProps {
  visible: boolean
  onCancel: () => void
  onConfirm: () => void
}

/** A deposit by token is a transaction of its own: the one that waits must go first. */
export function GasAccountDepositWithTokenAlertModal({visible, onCancel, onConfirm}: AlertProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <CentredModal visible={visible} label={t('page.gasAccount.depositSelectPopup.depositToken')} onCancel={onCancel}>
      <View style={styles.card}>
        <Text style={styles.warning}>{t('page.gasAccount.depositDiscardsTx')}</Text>
        <FooterButtonGroup
          cancelText={t('global.cancel')}
          confirmText={t('global.ok')}
          onCancel={onCancel}
          onConfirm={onConfirm}
        />
      </View>
    </CentredModal>
  )
}

/**
 * The card pads the text above and at the sides, and leaves the space around the buttons to their
 * group.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {alignSelf: 'stretch', paddingTop: 28, borderRadius: 20, backgroundColor: colors2024['neutral-bg-1']},
  warning: {
    ...roundedFont(17, '500', 24),
    paddingHorizontal: 20,
    textAlign: 'center',
    color: colors2024['neutral-title-1'],
  },
}))
