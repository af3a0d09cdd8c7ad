/*
 * Draws one token as a card: avatar, symbol and listings on the left, price and daily change on
 * the right, and below them a warning or the issuer. Everything is derived from `data` on each
 * render, and the row keeps no state of its own. Two helpers decide for themselves whether they
 * have anything to draw, so the main component places them without checking their results. A press
 * hands the same `data` object back to the caller.
 */
import {useTranslation} from 'react-i18next'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import type {TokenEntity, TokenItemWithEntity} from '@/core/foundation/api/records/tokens'
import {formatUsdValue} from '@/core/foundation/format/amounts'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import {formatUsdValueKMB} from '@/core/portfolio/display/formatUsdValueKMB'
import {presentPriceText} from '@/core/portfolio/display/presentPriceText'
import type {PictureStyle} from '@/platform/picture'
import {TouchableView} from '@/ui/components/TouchableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {RiskTokenTips} from './RiskTokenTips'
import {Badge} from './rows/Badge'
import {cardStyle} from './rows/cardStyle'
import {FavoriteMark} from './rows/FavoriteMark'
import {changeStyles, priceChange} from './rows/priceChange'
import {RowText} from './rows/RowText'
import {TokenIssuer} from './rows/TokenIssuer'

interface ExternalTokenRowProps {
  data: TokenItemWithEntity
  style?: StyleProp<ViewStyle>
  logoSize?: number
  chainLogoSize?: number
  logoStyle?: PictureStyle
  onTokenPress?: (token: TokenItemWithEntity) => void
  /** False leaves the touches to the view around the row. */
  touchable?: boolean
  /** Shows the decimals of a small price. */
  decimalPrecision?: boolean
  isPined?: boolean
}

/** A token with the facts of its market, whether the wallet holds it or not. */
export function ExternalTokenRow(props: ExternalTokenRowProps) {
  // The sizes fall back to 40 for the logo and 16 for the chain's mark. A press handler is
  // attached only if `touchable` holds and `onTokenPress` is given.
  const {data, logoSize = 40, chainLogoSize = 16, touchable = true, onTokenPress} = props
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  // A price that is missing or 0 goes to `presentPriceText` even without `decimalPrecision`;
  // `formatUsdValue` gets only prices that are set and not 0.
  const {price} = data
  // Without a price the change is withheld too, so a percentage from the record does not stand
  // beside a price that is not there.
  const change = priceChange(price ? data.price_24h_change : undefined)
  // A missing or zero value reads "FDV -". The text is shown only for tokens whose `id` differs
  // from their `chain`; the others get the gas token badge in its place.
  const fdv = `FDV ${data.identity?.fdv ? formatUsdValueKMB(data.identity.fdv) : '-'}`
  return (
    <TouchableView
      style={[styles.card, props.style]}
      onPress={touchable && onTokenPress ? () => onTokenPress(data) : undefined}
    >
      <View style={styles.facts}>
        <AssetAvatar
          recyclingKey={data.id + data.chain}
          chain={data.chain}
          logo={data.logo_url}
          size={logoSize}
          chainSize={chainLogoSize}
          logoStyle={props.logoStyle}
        />
        <View style={styles.left}>
          <View style={styles.title}>
            <RowText style={styles.strong}>{getTokenSymbol(data)}</RowText>
            {data.identity && <Listings identity={data.identity} />}
          </View>
          {data.id === data.chain ? (
            <Badge text={t('page.search.tokenItem.gasToken')} style={styles.badge} />
          ) : (
            <RowText style={styles.small}>{fdv}</RowText>
          )}
        </View>
        <View style={styles.right}>
          <RowText style={styles.strong}>
            {price && !props.decimalPrecision ? formatUsdValue(price) : presentPriceText(price)}
          </RowText>
          <RowText style={styles[change.trend]}>{change.text}</RowText>
        </View>
      </View>
      <Standing token={data} />
      {props.isPined ? <FavoriteMark /> : null}
    </TouchableView>
  )
}

/** The logos of the sites and exchanges that list a token. */
function Listings({identity}: {identity: TokenEntity}) {
  const {styles} = useTheme2024({getStyle})
  // Sites come before exchanges, and either list may be absent. The order matters because logos
  // that do not fit the line are hidden from the end.
  const places = [...(identity.listed_sites ?? []), ...(identity.cex_list ?? [])]
  // One logo is drawn once, however many places share it, and places without a logo are dropped.
  // Sites with logos a and b and exchanges with b and null give a, b. This also makes each logo
  // fit to be a React key.
  const logos = new Set(places.map(place => place.logo_url).filter(Boolean))
  // An empty box would still draw its left border beside the symbol.
  if (!logos.size) return null
  return (
    <View style={styles.listings}>
      {[...logos].map(logo => (
        <AssetAvatar key={logo} logo={logo} size={12} />
      ))}
    </View>
  )
}

/** A warning comes before the issuer: a false token may name anybody. */
function Standing({token}: {token: TokenItemWithEntity}) {
  // Only an explicit `false` counts as unverified; a record without the field goes on to the next
  // test. A token that is both unverified and suspicious gets the danger tip alone.
  if (token.is_verified === false) return <RiskTokenTips isDanger />
  if (token.is_suspicious) return <RiskTokenTips />
  return token.identity?.domain_id ? <TokenIssuer identity={token.identity} /> : null
}

/**
 * `changeStyles` must supply a style for every `trend` that `priceChange` can return, since the
 * row looks it up by that name. The entries after the spread would replace any of the same name.
 */
const getStyle = createGetStyles2024(theme => ({
  card: {...cardStyle(theme), gap: 10, paddingHorizontal: 12, paddingVertical: 16},
  facts: {flexDirection: 'row', alignItems: 'center', gap: 12, paddingRight: 4},
  left: {flex: 1, gap: 2},
  right: {maxWidth: '50%', alignItems: 'flex-end', gap: 2},
  title: {flexDirection: 'row', alignItems: 'center', gap: 6},
  // A logo without room moves to a second line, out of sight, so none is cut in half.
  listings: {
    height: 12,
    flexDirection: 'row',
    flexWrap: 'wrap',
    flexShrink: 1,
    gap: 4,
    overflow: 'hidden',
    paddingLeft: 6,
    borderLeftWidth: 1,
    borderLeftColor: theme.colors2024['neutral-info'],
  },
  ...changeStyles(theme),
  badge: {alignSelf: 'flex-start'},
  strong: {...roundedFont(16, '700', 20), flexShrink: 1, color: theme.colors2024['neutral-title-1']},
  small: {...roundedFont(14, '500', 18), color: theme.colors2024['neutral-foot']},
}))
