import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {ellipsisAddress} from '@/core/foundation/format/address'
import {formatDate} from '@/core/foundation/format/time'
import {useAddressBalance} from '@/core/importMore/useAddressBalance'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {AddressItem} from '@/ui/accounts/AddressItem'
import {CheckBoxRect} from '@/ui/components/CheckBoxRect'
import {Skeleton} from '@/ui/components/Skeleton'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconTickCC} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import type {BackupCard} from './useCloudBackups'

export function BackupItem2024({number, address, createdAt, imported, selected, onPress}: BackupCard) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  const balance = useAddressBalance(address)
  const account = {address, balance, brandName: KEYRING_TYPE.HdKeyring, aliasName: ellipsisAddress(address)}
  return (
    <TouchableView role="checkbox" aria-checked={selected || imported} disabled={imported} onPress={onPress}>
      <View style={[styles.card, imported && styles.imported]}>
        <View style={styles.header}>
          <Text style={styles.title}>{t('page.newAddress.seedPhrase.numbered', {number})}</Text>
          {createdAt && <Text style={styles.time}>{formatDate(createdAt, 'numericDateTime', t)}</Text>}
        </View>
        <AddressItem account={account}>
          {({WalletIcon, WalletName, WalletBalance}) => (
            <View style={styles.row}>
              <View style={styles.mark}>
                {imported ? (
                  <RcIconTickCC width={16} height={16} color={colors2024['green-default']} />
                ) : (
                  <CheckBoxRect checked={selected} />
                )}
              </View>
              <WalletIcon width={40} height={40} borderRadius={12} />
              <View style={styles.texts}>
                <WalletName />
                <WalletBalance style={styles.balance} />
              </View>
            </View>
          )}
        </AddressItem>
      </View>
    </TouchableView>
  )
}

export function BackupItemSkeleton() {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.card}>
      <Skeleton width="100%" height={29} />
      <View style={styles.row}>
        <Skeleton width={47} height={47} borderRadius={24} />
        <View style={styles.texts}>
          <Skeleton width="70%" height={19} />
          <Skeleton width="40%" height={19} />
        </View>
      </View>
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {
    gap: 12,
    padding: 20,
    borderRadius: 30,
    borderWidth: 1,
    borderColor: colors2024['neutral-line'],
    backgroundColor: colors2024['neutral-bg-1'],
  },
  imported: {opacity: 0.5},
  header: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', columnGap: 8},
  title: {...roundedFont(17, '700', 22), color: colors2024['neutral-title-1']},
  time: {...roundedFont(14, '400', 18), color: colors2024['neutral-foot']},
  row: {flexDirection: 'row', alignItems: 'center', gap: 12},
  mark: {width: 24, alignItems: 'center'},
  texts: {flex: 1, gap: 4},
  balance: {...roundedFont(16, '500', 20), color: colors2024['neutral-body']},
}))
