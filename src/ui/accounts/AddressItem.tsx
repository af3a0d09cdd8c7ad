/*
 * Draws a wallet either from an account that the caller has or from an address that is looked up
 * among the wallet's accounts. Both ways end in `AccountItem`, which puts the account into a
 * context. The name, picture, address and balance read it from there, so a caller can arrange them
 * through `children` without handing the account on. Outside an item these pieces throw.
 */
import {createContext, type ReactNode, use} from 'react'
import {type StyleProp, type TextStyle, View, type ViewStyle} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {ellipsisAddress, isSameAddress, nameBeside} from '@/core/foundation/format/address'
import {Text} from '../components/Text'
import {createGetStyles2024} from '../theme/createGetStyles2024'
import {roundedFont} from '../theme/fontFaces'
import {useTheme2024} from '../theme/useTheme2024'
import {WalletIcon as PlainWalletIcon, type WalletIconProps} from './WalletIcon'
import {WalletPin} from './WalletPin'
import {walletBalanceText} from './walletBalanceText'

/**
 * Callers can pass any object with these four fields; a whole `Account` is not needed.
 */
type ShownAccount = Pick<Account, 'address' | 'brandName' | 'aliasName' | 'balance'>

/**
 * `WalletIcon` is the one below that reads the context, not the plain one. The object is made
 * once, outside rendering: components made anew in each render would lose their state every time.
 */
const pieces = {WalletIcon, WalletName, WalletAddress, WalletBalance, WalletPin}

interface AddressItemProps {
  account?: ShownAccount
  /** Without `account`: one of the wallet's addresses. */
  address?: string
  /** Reads the wallet's accounts anew when the item first shows. */
  fetchAccount?: boolean
  style?: StyleProp<ViewStyle>
  /** Lays out the pieces in its own way. */
  children?: (pieces: AddressItemPieces) => ReactNode
}

/**
 * `walletName` is the bare text, for a layout that needs the name as a string and not as a drawn
 * piece.
 */
export type AddressItemPieces = typeof pieces & {walletName: string}

/**
 * Null stands for "not inside an item", which `useAccount` turns into an error.
 */
const AccountContext = createContext<ShownAccount | null>(null)

/** One of the user's wallets: picture, name, address and balance. */
export function AddressItem({account, address, fetchAccount, ...layout}: AddressItemProps) {
  // A given account wins over `address`. The lookup has a component of its own because hooks
  // cannot be called conditionally: this way `useAccounts` does not run for an account that is
  // already here.
  if (account) return <AccountItem account={account} {...layout} />
  return <OwnAddressItem address={address} fetchAccount={fetchAccount} {...layout} />
}

function OwnAddressItem({address, fetchAccount = false, ...layout}: Omit<AddressItemProps, 'account'>) {
  const {accounts} = useAccounts({disableAutoFetch: !fetchAccount})
  // The first match wins if several accounts share the address, whatever their brand.
  const account = accounts.find(known => isSameAddress(known.address, address))
  // For an address that is not in the list nothing is drawn, not even the outer view with its
  // `style`, and `children` is not called. The item appears once the list holds the address.
  return account ? <AccountItem account={account} {...layout} /> : null
}

function AccountItem({account, style, children}: AddressItemProps & {account: ShownAccount}) {
  const {styles} = useTheme2024({getStyle})
  // `style` goes to the outer view in either case, while `children` replaces the whole row inside
  // it.
  return (
    <AccountContext value={account}>
      <View style={style}>
        {children ? (
          children({...pieces, walletName: nameOf(account)})
        ) : (
          <View style={styles.row}>
            <View style={styles.left}>
              <WalletIcon width={36} height={36} borderRadius={12} />
              <View style={styles.texts}>
                <WalletName />
                <WalletAddress />
              </View>
            </View>
            <WalletBalance style={styles.shrinking} />
          </View>
        )}
      </View>
    </AccountContext>
  )
}

/**
 * `||` and not `??`, so that an empty alias gives way to the brand name too.
 */
function nameOf({aliasName, brandName}: ShownAccount): string {
  return aliasName || brandName
}

function useAccount(): ShownAccount {
  const account = use(AccountContext)
  if (!account) throw new Error('belongs inside an AddressItem')
  return account
}

interface PieceProps {
  style?: StyleProp<TextStyle>
}

/**
 * The caller's props come last, so they can also replace the type and address taken from the
 * context.
 */
function WalletIcon(props: WalletIconProps) {
  const {brandName, address} = useAccount()
  return <PlainWalletIcon type={brandName} address={address} {...props} />
}

function WalletName({style}: PieceProps) {
  const {styles} = useTheme2024({getStyle})
  return (
    <Text numberOfLines={1} style={[styles.name, style]}>
      {nameOf(useAccount())}
    </Text>
  )
}

/** Stands beside the name, and draws nothing where that is the address. */
function WalletAddress({style}: PieceProps) {
  const {styles} = useTheme2024({getStyle})
  // The check uses `nameOf`, as `WalletName` does, so it judges by the very name that is shown.
  const account = useAccount()
  if (!nameBeside(account.address, nameOf(account))) return null
  return <Text style={[styles.address, style]}>{ellipsisAddress(account.address)}</Text>
}

/**
 * An account without a known balance shows `$-`, and one of 1234.56 shows `$1,234`.
 */
function WalletBalance({style}: PieceProps) {
  const {styles} = useTheme2024({getStyle})
  return (
    <Text numberOfLines={1} style={[styles.balance, style]}>
      {walletBalanceText(useAccount().balance)}
    </Text>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10},
  // Room for the picture and the address. A long name gets only what the balance leaves.
  left: {flexDirection: 'row', alignItems: 'center', gap: 10, flexGrow: 1, flexBasis: 190},
  texts: {gap: 4, flexShrink: 1},
  shrinking: {flexShrink: 1},
  name: {...roundedFont(17, '700', 22), color: colors2024['neutral-title-1']},
  address: {...roundedFont(16, '400', 20), color: colors2024['neutral-secondary']},
  balance: {...roundedFont(16, '700', 20), color: colors2024['neutral-title-1']},
}))
