/*
 * Draws a token inside an `AssetCard`, which takes the press, the menu and the accessory. The
 * amounts arrive as formatted strings on the tagged token, so the work here is choosing which of
 * them to show and in what style. The choice rests on three facts: whether there is a price,
 * whether there is an amount, and whether the token is left out of the balance.
 */
import {View} from 'react-native'
import type {TaggedToken} from '@/core/foundation/tokens/convertTokens'
import type {PictureStyle} from '@/platform/picture'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {AssetCard, type AssetRowProps} from './rows/AssetCard'
import {AssetName} from './rows/AssetName'
import {rowStyle} from './rows/cardStyle'
import {ExcludedTip} from './rows/ExcludedTip'
import {FavoriteMark} from './rows/FavoriteMark'
import {changeStyles, priceChange} from './rows/priceChange'
import {RowText} from './rows/RowText'

interface TokenRowProps extends AssetRowProps {
  data: TaggedToken
  chainLogoSize?: number
  logoStyle?: PictureStyle
  /**
   * Gets the whole tagged token. Without it the card receives no press handler.
   */
  onTokenPress?: (token: TaggedToken) => void
}

/** A token in a list: what it is, how much of it there is, and what that is worth. */
export function TokenRow(props: TokenRowProps) {
  const {data, logoSize = 40, chainLogoSize = 16, onTokenPress} = props
  const {styles} = useTheme2024({getStyle})
  // The mark is kept for tokens that have a value to leave out. An excluded token worth 0 looks
  // like an ordinary one.
  const isExcluded = Boolean(data._isExcludeBalance) && data._usdValue > 0
  // Gives the text and a `trend`, which names one of the styles that `changeStyles` adds below.
  const change = priceChange(data.price_24h_change)
  const amount = `${data._amountStr} ${data.symbol}`
  // A token with a price and an amount shows its value in `strong` with the change below. Without
  // an amount the value stands alone in the larger `total`. Without a price it is '-' and has no
  // change. An excluded token has its value greyed and the tip in place of the change.
  return (
    <AssetCard
      style={[styles.row, props.style]}
      menuActions={props.menuActions}
      disableMenu={props.disableMenu}
      onPress={onTokenPress && (() => onTokenPress(data))}
      accessory={isExcluded && <ExcludedTip style={styles.tip} />}
    >
      <AssetAvatar
        recyclingKey={data.id}
        chain={data.chain}
        logo={data.logo_url}
        size={logoSize}
        chainSize={chainLogoSize}
        logoStyle={props.logoStyle}
      />
      <View style={styles.left}>
        <AssetName
          name={data.symbol}
          filterText={props.filterText}
          hasFoldTag={data._isManualFold && !props.hideFoldTag}
          style={styles.strong}
        />
        {data._priceStr ? <RowText style={styles.small}>{amount}</RowText> : null}
      </View>
      {/* These are never cut: the left side gives way. A text that may be cut is also slower to paint. */}
      <View style={styles.right}>
        <Text
          maxFontSizeMultiplier={MAX_SCALE_IN_BOX}
          style={isExcluded ? styles.excluded : styles[data._amountStr ? 'strong' : 'total']}
        >
          {/* Nobody knows what a token without a price is worth. */}
          {data.price ? data._usdValueStr : '-'}
        </Text>
        {data.price && data._amountStr && !isExcluded ? (
          <Text maxFontSizeMultiplier={MAX_SCALE_IN_BOX} style={styles[change.trend]}>
            {change.text}
          </Text>
        ) : null}
      </View>
      {data._isPined ? <FavoriteMark /> : null}
    </AssetCard>
  )
}

/**
 * The order matters: a style from `changeStyles` would replace one of the same name above it, and
 * would itself be replaced by `excluded` or `tip`. The bottom margin of 20 in `excluded` keeps the
 * value on the upper line and leaves the lower one free for the tip.
 */
const getStyle = createGetStyles2024(theme => ({
  row: rowStyle(theme),
  left: {flex: 1, gap: 2},
  right: {alignItems: 'flex-end', gap: 2},
  strong: {...roundedFont(16, '700', 20), color: theme.colors2024['neutral-title-1']},
  total: {...roundedFont(17, '500', 22), color: theme.colors2024['neutral-title-1']},
  small: {...roundedFont(14, '500', 18), color: theme.colors2024['neutral-foot']},
  ...changeStyles(theme),
  // The tip takes the place of the line below.
  excluded: {...roundedFont(16, '700', 20), marginBottom: 20, color: theme.colors2024['neutral-foot']},
  tip: {bottom: 3},
}))
