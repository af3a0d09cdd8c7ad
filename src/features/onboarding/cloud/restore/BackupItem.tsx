import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {formatDate} from '@/core/foundation/format/time'
import {useAddressBalance} from '@/core/importMore/useAddressBalance'
import {AddressAndCopy} from '@/ui/accounts/AddressAndCopy'
import {exactBalanceText} from '@/ui/accounts/walletBalanceText'
import {RoundCheck} from '@/ui/classic/RoundCheck'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconTickCC} from '@/ui/icons/commonIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import type {BackupCard} from './useCloudBackups'

export function BackupItem({number, address, createdAt, imported, selected, onPress}: BackupCard) {
  const {styles, colors} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const balance = useAddressBalance(address)
  return (
    <View style={[styles.card, selected && styles.selected, imported && styles.imported]}>
      {/* The footer stays outside, or screen readers would not reach its button. */}
      <TouchableView
        role="checkbox"
        aria-checked={selected || imported}
        disabled={imported}
        style={styles.row}
        onPress={onPress}
      >
        <View style={styles.texts}>
          <Text style={styles.title}>{t('page.newAddress.seedPhrase.numbered', {number})}</Text>
          {createdAt && (
            <Text style={styles.detail}>
              {t('page.newAddress.seedPhrase.backupRestoreCreatedAt')}
              {formatDate(createdAt, 'dashedDateTime', t)}
            </Text>
          )}
        </View>
        {imported ? (
          <View style={styles.mark}>
            <RcIconTickCC width={16} height={16} color={colors['green-default']} />
            <Text style={styles.detail}>{t('page.newAddress.seedPhrase.backupRestoreImported')}</Text>
          </View>
        ) : (
          <RoundCheck checked={selected} />
        )}
      </TouchableView>
      <View style={[styles.row, styles.footer]}>
        <AddressAndCopy address={address} style={styles.detail} />
        {balance !== undefined && <Text style={styles.detail}>{exactBalanceText(balance)}</Text>}
      </View>
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  card: {borderWidth: 1, borderRadius: 8, borderColor: 'transparent', backgroundColor: colors['neutral-card-1']},
  selected: {borderColor: colors['blue-default']},
  imported: {opacity: 0.5},
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12, padding: 16},
  texts: {flex: 1, gap: 4},
  title: {fontSize: 16, lineHeight: 20, fontWeight: '500', color: colors['neutral-title-1']},
  detail: {fontSize: 14, lineHeight: 18, color: colors['neutral-body']},
  mark: {flexDirection: 'row', alignItems: 'center', gap: 4},
  footer: {borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors['neutral-line']},
}))
