/*
 * Draws a recipient as an icon and, in the fuller form, as a row with name, short address and one
 * line of detail. RecipientSummary passes the account, exchange and whitelist flag on to
 * RecipientIcon, which can also be used alone. Neither loads anything: what is missing from the
 * props is replaced by a fallback, such as the wallet's icon for the exchange's logo or the
 * balance for the detail.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import type {AddrDescription} from '@/core/foundation/api/records/addresses'
import {ellipsisAddress, nameBeside} from '@/core/foundation/format/address'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {walletBalanceText} from '@/ui/accounts/walletBalanceText'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {RcIconLockCC} from '@/ui/icons/addressIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'

/**
 * `cex` may be absent while it is still being looked up. The wallet's icon stands in until it
 * comes.
 */
interface RecipientIconProps {
  account: Account
  cex?: AddrDescription['cex']
  inWhiteList?: boolean
}

/** The picture of a recipient: its exchange's logo if it is a deposit address, with a lock if it is whitelisted. */
export function RecipientIcon({account, cex, inWhiteList}: RecipientIconProps) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // The logo needs all three: an exchange id, the deposit mark and a logo URL. An exchange without
  // a logo therefore shows the wallet's icon. Both pictures are 46 wide, so nothing shifts when
  // the logo replaces the icon. The lock carries a label of its own, because the colour and shape
  // alone tell a screen reader nothing.
  return (
    <View>
      {cex?.id && cex.is_deposit && cex.logo_url ? (
        <AssetAvatar logo={cex.logo_url} size={46} logoStyle={styles.logo} />
      ) : (
        <WalletIcon type={account.brandName} address={account.address} width={46} height={46} borderRadius={12} />
      )}
      {inWhiteList ? (
        <View accessible role="img" aria-label={t('page.sendPoly.whitelistTitle')} style={styles.lock}>
          <RcIconLockCC
            width={22}
            height={22}
            color={colors2024['brand-default']}
            surroundColor={colors2024['neutral-bg-1']}
          />
        </View>
      ) : null}
    </View>
  )
}

/**
 * Takes the icon's props as well, which are passed on unchanged as `recipient`.
 */
interface RecipientSummaryProps extends RecipientIconProps {
  /** In place of the balance. */
  detail?: string
  /** Stands at the end of the row. */
  children?: ReactNode
}

/** The content of a recipient's card. A name never stands without the address that it means. */
export function RecipientSummary({detail, children, ...recipient}: RecipientSummaryProps) {
  const {styles} = useTheme2024({getStyle})
  const {address, aliasName, balance} = recipient.account
  // Serves twice: as the name when there is no alias, and in brackets behind the name when
  // nameBeside calls for it.
  const short = ellipsisAddress(address)
  // Shared by the three texts of the row. Each stays on one line, and the cap on font scaling
  // keeps large system fonts from bursting it.
  const line = {numberOfLines: 1, maxFontSizeMultiplier: MAX_SCALE_IN_BOX}
  // An empty alias counts as none, because of `||`. The detail uses `??`, so only a missing one
  // gives way to the balance.
  return (
    <View style={styles.row}>
      <RecipientIcon {...recipient} />
      <View style={styles.texts}>
        <View style={[styles.names, Boolean(children) && styles.wrapping]}>
          <Text {...line} style={styles.name}>
            {aliasName || short}
          </Text>
          {nameBeside(address, aliasName) && <Text {...line} style={styles.tail}>{`(${short})`}</Text>}
        </View>
        <Text {...line} style={styles.detail}>
          {detail ?? walletBalanceText(balance)}
        </Text>
      </View>
      {children}
    </View>
  )
}

/**
 * In `names` the name may shrink and the address in brackets may not. A long name is cut short
 * with an ellipsis while the address stays whole. The lock's negative offsets let it hang over the
 * corner of the icon.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  logo: {borderRadius: 12},
  lock: {position: 'absolute', right: -6, bottom: -5},
  row: {minHeight: 76, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 14},
  texts: {flex: 1, gap: 4},
  names: {flexDirection: 'row', alignItems: 'baseline', gap: 4},
  // Beside a button a narrow phone has no room for both on one line.
  wrapping: {flexWrap: 'wrap', rowGap: 0},
  name: {...roundedFont(16, '700', 20), flexShrink: 1, color: colors2024['neutral-title-1']},
  tail: {...roundedFont(14, '500', 18), flexShrink: 0, color: colors2024['neutral-foot']},
  detail: {...roundedFont(15, '500', 20), color: colors2024['neutral-foot']},
}))
