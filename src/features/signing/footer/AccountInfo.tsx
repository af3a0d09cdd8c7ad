import {createElement, useState} from 'react'
import {View} from 'react-native'
import type {KeyringAccount} from '@/core/accounts/Account'
import {useAliasName} from '@/core/accounts/contacts/useAlias'
import {nameBeside} from '@/core/foundation/format/address'
import {useCurrentBalance} from '@/core/portfolio/balances/useCurrentBalance'
import {AddressViewer} from '@/features/accounts/AddressViewer'
import {exactBalanceText} from '@/ui/accounts/walletBalanceText'
import {Text} from '@/ui/components/Text'
import {Tip} from '@/ui/components/Tip'
import {getWalletIcon} from '@/ui/icons/walletIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

const ALIAS_WIDTH = 110

/** Who signs, and what that address is worth. A balance that is not known is left out. */
export function AccountInfo({account, isTestnet}: {account: KeyringAccount; isTestnet: boolean}) {
  const {styles, isLight} = useThemeStyles(getStyles)
  const alias = nameBeside(account.address, useAliasName(account.address))
  const {balance} = useCurrentBalance(account.address, {noNeedBalance: isTestnet})
  return (
    <View style={styles.row}>
      <View>{createElement(getWalletIcon(account.brandName, !isLight), {width: 20, height: 20})}</View>
      {alias ? <Alias alias={alias} /> : null}
      <AddressViewer address={account.address} showArrow={false} disabledPress />
      {!isTestnet && balance !== null && (
        <Text numberOfLines={1} style={styles.balance}>
          {exactBalanceText(balance)}
        </Text>
      )}
    </View>
  )
}

/** A press shows all of a name that was cut. */
function Alias({alias}: {alias: string}) {
  const {styles} = useThemeStyles(getStyles)
  const [shownWidth, setShownWidth] = useState(0)
  const [wholeWidth, setWholeWidth] = useState(0)
  const isCut = wholeWidth > shownWidth + 1
  return (
    <View style={styles.aliasBox} onLayout={({nativeEvent}) => setShownWidth(nativeEvent.layout.width)}>
      <Tip content={alias} noPressable={!isCut} pressableProps={{role: 'button', hitSlop: 13}}>
        <Text numberOfLines={1} style={styles.alias}>
          {alias}
        </Text>
      </Tip>
      <View aria-hidden style={styles.ruler}>
        <Text style={styles.alias} onLayout={({nativeEvent}) => setWholeWidth(nativeEvent.layout.width)}>
          {alias}
        </Text>
      </View>
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 24},
  aliasBox: {flexShrink: 1, maxWidth: ALIAS_WIDTH},
  alias: {...roundedFont(15, '500', 20), color: colors['neutral-body']},
  // An unseen copy with room to spare tells how wide the name would be.
  ruler: {position: 'absolute', width: 2 * ALIAS_WIDTH, height: 0, alignItems: 'flex-start', overflow: 'hidden'},
  balance: {...roundedFont(13, '400', 18), flexShrink: 0, marginLeft: 'auto', color: colors['neutral-foot']},
}))
