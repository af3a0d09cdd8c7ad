/*
 * Draws one row for a wallet: its brand logo, a name, the shortened address, marks for whitelisted
 * and pinned, and the exact balance. The row keeps no state of its own and has no press handler. A
 * press on the address line goes through a ref to the copy icon, which does the copying. Whether
 * there is a name decides the layout: with one, the address stands on a second line; without one,
 * it moves up into the name's place.
 */
import {useRef} from 'react'
import {View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {usePinAddresses} from '@/core/accounts/list/usePinAddresses'
import {ellipsisAddress, nameBeside} from '@/core/foundation/format/address'
import {useWhitelist} from '@/core/recipients/useWhitelist'
import {CopyAddressIcon, type CopyAddressIconHandle} from '@/ui/accounts/CopyAddressIcon'
import {exactBalanceText} from '@/ui/accounts/walletBalanceText'
import {Text} from '@/ui/components/Text'
import {SilentTouchableView} from '@/ui/components/TouchableView'
import {RcIconAddressPinned, RcIconAddressRight, RcIconAddressWhitelistCC} from '@/ui/icons/addressIcons'
import {useWalletBrandLogo} from '@/ui/icons/walletIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

/** An address of the wallet in the classic design. Only its address can be pressed, which copies it. */
export function AddressItemInner({wallet}: {wallet: Account}) {
  const {styles, colors} = useThemeStyles(getStyles)
  const {address, aliasName, brandName, balance} = wallet
  const {RcWalletIcon} = useWalletBrandLogo(brandName)
  const {isAddrOnWhitelist} = useWhitelist()
  const {isPinnedAccount} = usePinAddresses()
  // Lets a press on the text beside the icon start the icon's own copy. The optional call in the
  // handler does nothing while the icon is not mounted.
  const copy = useRef<CopyAddressIconHandle>(null)
  // `||` rather than `??`, so an empty alias also gives way to the brand name. The result is empty
  // when that text is just the shortened address, which would otherwise appear twice.
  const name = nameBeside(address, aliasName || brandName)
  // Built once and placed in one of two spots below. The two conditions on `name` exclude each
  // other, so the ref has a single icon to point to.
  const shortAddress = (
    <SilentTouchableView viewStyle={styles.line} onPress={() => copy.current?.doCopy()}>
      <Text style={name ? styles.detail : styles.name}>{ellipsisAddress(address)}</Text>
      <CopyAddressIcon ref={copy} address={address} style={styles.copy} />
    </SilentTouchableView>
  )
  return (
    <View style={styles.row}>
      <View style={styles.picture}>
        <RcWalletIcon width={20} height={20} />
      </View>
      <View style={styles.texts}>
        <View style={styles.line}>
          {name ? (
            <Text numberOfLines={1} style={styles.name}>
              {name}
            </Text>
          ) : (
            shortAddress
          )}
          {isAddrOnWhitelist(address) && (
            <RcIconAddressWhitelistCC width={16} height={16} color={colors['neutral-foot']} />
          )}
          {isPinnedAccount(wallet) && <RcIconAddressPinned width={16} height={16} />}
        </View>
        {name && shortAddress}
      </View>
      <View style={[styles.line, styles.balance]}>
        <Text numberOfLines={1} style={styles.detail}>
          {exactBalanceText(balance)}
        </Text>
        <RcIconAddressRight width={20} height={20} />
      </View>
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12},
  picture: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: colors['neutral-card-2'],
  },
  // Never narrower than the address with its icon.
  texts: {flex: 1, minWidth: 130, gap: 4},
  balance: {flexShrink: 1},
  line: {flexDirection: 'row', alignItems: 'center', gap: 4},
  name: {flexShrink: 1, fontSize: 15, lineHeight: 20, fontWeight: '500', color: colors['neutral-title-1']},
  detail: {flexShrink: 1, fontSize: 13, lineHeight: 16, color: colors['neutral-body']},
  copy: {width: 14, height: 14},
}))
