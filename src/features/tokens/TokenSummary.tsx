/*
 * Draws the head of a token's details: logo, shortened symbol and chain box on one line, then
 * whatever the owner passes as children, then the balance. It keeps no state of its own. The owner
 * says through a flag when the balance is not known, and the chain box works out by itself what
 * can be pressed.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {ellipsisOverflowedText} from '@/core/foundation/format/ellipsisOverflowedText'
import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import type {DisplayedToken} from '@/core/foundation/tokens/DisplayedToken'
import {Text} from '@/ui/components/Text'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {ChainBox} from './detail/ChainBox'
import {TOKEN_DETAIL_HISTORY_SIZES as SIZES} from './detail/sizes'

interface TokenSummaryProps {
  token: DisplayedToken
  /**
   * Puts the word for unknown in place of the amount and hides the value, so that a missing
   * balance is not read as zero.
   */
  isBalanceUnknown?: boolean
  linksToExplorer?: boolean
  /** Between the token and its balance. */
  children?: ReactNode
}

/** Which token it is, and how much of it an account holds. */
export function TokenSummary({token, isBalanceUnknown, linksToExplorer = false, children}: TokenSummaryProps) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  // Shortened before it is isolated, so that the limit of 8 applies to the bare symbol. The first
  // line and the caption share the result.
  const symbol = isolateDirection(ellipsisOverflowedText(token.symbol, 8))
  // An empty amount makes the value the large text, and the small line is then left out so that
  // the value does not stand twice. An amount of "2" with a value of "$10" and a price reads "2"
  // and "≈ $10"; without a price only "2" is shown.
  const {_amountStr: amount, _usdValueStr: value} = token
  return (
    <View style={styles.summary}>
      <View style={styles.line}>
        <AssetAvatar logo={token.logo_url} size={SIZES.headerTokenLogo} />
        <Text numberOfLines={1} style={styles.symbol}>
          {symbol}
        </Text>
        <ChainBox token={token} linksToExplorer={linksToExplorer} />
      </View>
      {children}
      <View>
        <Text numberOfLines={1} style={styles.caption}>{`${symbol} ${t('page.newAddress.hd.balance')}`}</Text>
        <View style={[styles.line, styles.balance]}>
          <Text style={styles.amount}>{isBalanceUnknown ? t('global.Unknown') : amount || value}</Text>
          {!isBalanceUnknown && amount && token.price ? <Text style={styles.value}>{`≈ ${value}`}</Text> : null}
        </View>
      </View>
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  summary: {minHeight: SIZES.headerHeight, gap: 16, paddingBottom: 16},
  line: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8},
  symbol: {...roundedFont(20, '600', 26), color: colors['neutral-title-1']},
  caption: {...roundedFont(13, '400', 18), color: colors['neutral-foot']},
  balance: {alignItems: 'baseline', rowGap: 0},
  amount: {...roundedFont(24, '700', 32), flexShrink: 1, color: colors['neutral-title-1']},
  value: {...roundedFont(14, '400', 18), flexShrink: 1, color: colors['neutral-foot']},
}))
