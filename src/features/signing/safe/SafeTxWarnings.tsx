import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {isDelegateCall, type QueuedSafeTx} from '@/core/safe/client/QueuedSafeTx'
import {Text} from '@/ui/components/Text'
import {RcIconWarningCC} from '@/ui/icons/commonIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

/** What a queued transaction does besides the call that the screen explains. */
export function SafeTxWarnings({tx}: {tx: QueuedSafeTx}) {
  const {t} = useTranslation()
  return (
    <>
      {isDelegateCall(tx) && <Warning text={t('page.signTx.safeTx.delegateCall', {address: tx.to})} />}
      {tx.gasPrice !== '0' && <Warning text={t('page.signTx.safeTx.refund')} />}
    </>
  )
}

function Warning({text}: {text: string}) {
  const {styles, colors} = useThemeStyles(getStyles)
  return (
    <View style={styles.box}>
      <RcIconWarningCC width={20} height={20} color={colors['red-default']} />
      <Text role="alert" style={styles.text}>
        {text}
      </Text>
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  box: {
    flexDirection: 'row',
    gap: 8,
    padding: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors['red-default'],
    backgroundColor: colors['red-light'],
  },
  text: {...roundedFont(14, '500', 20), flex: 1, minWidth: 0, color: colors['neutral-title-1']},
}))
