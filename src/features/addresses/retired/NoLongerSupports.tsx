/*
 * Shows a warning above the accounts of one keyring type, with a single button to go on. The
 * accounts come from useAccounts and are narrowed to that type on each render, so the rows follow
 * the store. Nothing is removed here: the sheet just calls `onDone`, and what follows is up to its
 * caller.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {AccountList} from '@/features/accounts/AccountList'
import {AddressItem} from '@/ui/accounts/AddressItem'
import {Button} from '@/ui/components/Button'
import {Card} from '@/ui/components/Card'
import {Text} from '@/ui/components/Text'
import {RcIconWarningCircleCC} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** Lists the addresses of other phones' wallets before they are removed. */
export function NoLongerSupports({onDone}: SheetProps['NO_LONGER_SUPPORTS']) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  // Automatic fetching is turned off, so the sheet works with the accounts that the hook already
  // provides.
  const {accounts} = useAccounts({disableAutoFetch: true})
  // Accounts of other types are dropped before the list sees them. The comparison is with the type
  // alone, so the same address under another type does not show up.
  const retired = accounts.filter(({type}) => type === KEYRING_TYPE.WalletConnectKeyring)
  // The button is a sibling of the list and not its footer, so it stays in place while the rows
  // scroll. AddressItem hands its parts to the function inside it, which lets this sheet stack the
  // name over the address.
  return (
    <>
      <AccountList
        inSheet
        groups={[{key: 'retired', accounts: retired}]}
        contentContainerStyle={styles.list}
        header={
          <View style={styles.header}>
            <RcIconWarningCircleCC width={60} height={60} color={colors2024['orange-default']} />
            <Text role="heading" style={styles.title}>
              {t('component.NoLongerSupports.title')}
            </Text>
            <Text style={styles.description}>{t('component.NoLongerSupports.desc')}</Text>
          </View>
        }
        renderRow={account => (
          <Card style={styles.card}>
            <AddressItem account={account} style={styles.account}>
              {({WalletIcon, WalletName, WalletAddress}) => (
                <>
                  <WalletIcon />
                  <View style={styles.texts}>
                    <WalletName />
                    <WalletAddress style={styles.address} />
                  </View>
                </>
              )}
            </AddressItem>
          </Card>
        )}
      />
      <Button title={t('component.NoLongerSupports.button')} containerStyle={styles.button} onPress={() => onDone()} />
    </>
  )
}

/**
 * The list's bottom padding of 196 belongs with the button's `bottom` of 56: 196 - 56 = 140 is
 * left for the button's height and some air, so the last row can scroll clear of it. Change the
 * two together.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  list: {paddingHorizontal: 20, paddingBottom: 196},
  header: {alignItems: 'center', gap: 14, marginBottom: 24},
  title: {
    ...roundedFont(20, '800', 24),
    marginHorizontal: 30,
    textAlign: 'center',
    color: colors2024['neutral-title-1'],
  },
  description: {...roundedFont(16, '400', 22), textAlign: 'center', color: colors2024['neutral-foot']},
  card: {alignItems: 'stretch', padding: 16, borderRadius: 20},
  account: {flexDirection: 'row', alignItems: 'center', gap: 12},
  texts: {flex: 1, gap: 4},
  address: {color: colors2024['neutral-foot']},
  // A pressed button is translucent, and rows lie under it.
  button: {
    position: 'absolute',
    left: 20,
    right: 20,
    bottom: 56,
    borderRadius: 12,
    backgroundColor: colors2024['neutral-bg-1'],
  },
}))
