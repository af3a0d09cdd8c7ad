import {useTranslation} from 'react-i18next'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import type {WalletTypeGroup} from '@/core/accounts/list/useSeedPhrase'
import {AddressItem} from '@/ui/accounts/AddressItem'
import {Button} from '@/ui/components/Button'
import {Text} from '@/ui/components/Text'
import {RcIconAddCircle} from '@/ui/icons/addressIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

interface SeedPhraseGroupProps {
  /** From 0. */
  index: number
  data: WalletTypeGroup
  onAddAddress: (publicKey: string) => void
  style?: StyleProp<ViewStyle>
}

/** A seed phrase by its number, with the addresses that the wallet has of it. */
export function SeedPhraseGroup({index, data, onAddAddress, style}: SeedPhraseGroupProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  return (
    <View style={[styles.card, style]}>
      <Text role="heading" style={styles.title}>
        {t('page.newAddress.seedPhrase.numbered', {number: index + 1})}
      </Text>
      {data.list.map(account => (
        <AddressItem key={account.address} account={account}>
          {({WalletIcon, WalletName, WalletBalance}) => (
            <View style={styles.row}>
              <WalletIcon width={40} height={40} />
              <View style={styles.names}>
                <WalletName />
                <WalletBalance style={styles.balance} />
              </View>
            </View>
          )}
        </AddressItem>
      ))}
      <Button
        type="ghost"
        title={t('page.manageAddress.add-address')}
        icon={<RcIconAddCircle width={20} height={20} color={colors2024['brand-default']} />}
        onPress={() => onAddAddress(data.publicKey)}
      />
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {gap: 16, padding: 20, borderWidth: 1, borderRadius: 30, borderColor: colors2024['neutral-line']},
  title: {...roundedFont(16, '500', 20), color: colors2024['neutral-foot']},
  row: {flexDirection: 'row', alignItems: 'center', gap: 12},
  names: {flexShrink: 1, gap: 2},
  balance: {fontWeight: '500', color: colors2024['neutral-foot']},
}))
