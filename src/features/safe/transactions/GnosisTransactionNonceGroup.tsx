/*
 * Draws the queued transactions that share one nonce as a stack of items. A single transaction
 * stands bare, while two or more get a frame and a header that warns about the shared nonce. The
 * `queue` object is handed on unchanged to each item, so choosing a transaction and reloading stay
 * with the component that built it.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {SafeTransactionRecord} from '@/core/safe/client/safeRecords'
import {Text} from '@/ui/components/Text'
import {RcIconInfoCC} from '@/ui/icons/commonIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {GnosisTransactionItem, type TransactionQueue} from './GnosisTransactionItem'

/** The transactions of one nonce. Several are framed, as only one of them can be executed. */
export function GnosisTransactionNonceGroup({txs, queue}: {txs: SafeTransactionRecord[]; queue: TransactionQueue}) {
  const {t} = useTranslation()
  const {styles, colors} = useThemeStyles(getStyles)
  // Switches frame, header and item style together. For one transaction, or an empty list, the
  // styles become `false`, which React Native ignores.
  const isContested = txs.length > 1
  return (
    <View style={isContested && styles.frame}>
      {isContested && (
        <View style={styles.header}>
          <RcIconInfoCC width={12} height={12} color={colors['blue-default']} style={styles.icon} />
          <Text style={styles.warning}>{t('page.safeQueue.sameNonceWarning')}</Text>
        </View>
      )}
      {txs.map(record => (
        <GnosisTransactionItem
          key={record.safeTxHash}
          record={record}
          queue={queue}
          style={isContested && styles.framed}
        />
      ))}
    </View>
  )
}

/**
 * `overflow: 'hidden'` clips the header's background and the square `framed` items to the frame's
 * rounded corners. The top border of `framed` separates the first item from the header and the
 * later ones from each other.
 */
const getStyles = createGetStyles(colors => ({
  frame: {overflow: 'hidden', borderWidth: 1, borderRadius: 8, borderColor: colors['blue-default']},
  header: {
    flexDirection: 'row',
    gap: 6,
    paddingHorizontal: 16,
    paddingVertical: 10,
    backgroundColor: colors['blue-light-1'],
  },
  icon: {marginTop: 3},
  warning: {...roundedFont(13, '500', 18), flex: 1, color: colors['neutral-title-1']},
  framed: {borderRadius: 0, borderTopWidth: 1, borderTopColor: colors['blue-default']},
}))
