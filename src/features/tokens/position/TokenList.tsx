/*
 * Draws one table: a line of titles, then a row for each token with its amount and value.
 * TokenList hands its options on to each Row, which compares its id with relateTokenId for the
 * highlight and reports a press with its token. Titles and cells take their widths from the same
 * two styles, which keeps the columns in line.
 */
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import Animated, {useReducedMotion} from 'react-native-reanimated'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import {formatAmount} from '@/core/foundation/format/numbers'
import type {PositionList} from '@/core/portfolio/defi/positions/describePosition'
import type {PortfolioTokenRow} from '@/core/portfolio/defi/positions/positionRows'
import {Text} from '@/ui/components/Text'
import {Tip} from '@/ui/components/Tip'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconInfoCC} from '@/ui/icons/commonIcons'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {RowText} from '../rows/RowText'

const ArrowIcon = glyphIcon('chevronRight', {size: 14})

export interface TokenRowOptions {
  /** The rows of this token are highlighted. */
  relateTokenId?: string
  /**
   * Called only from rows whose token has a chain.
   */
  onTokenPress: (token: TokenItem) => void
}

/** One table of a position, such as what was supplied. */
export function TokenList({name, rows, ...options}: PositionList & TokenRowOptions) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <View>
      <View style={styles.titles}>
        <Text style={[styles.title, styles.wide]}>{t(`page.defiDetail.list.${name}`)}</Text>
        <Text style={[styles.title, styles.wide]}>{t('page.defiDetail.amount')}</Text>
        <Text style={[styles.title, styles.narrow]}>{t('page.defiDetail.usdValue')}</Text>
      </View>
      {rows.map((row, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a token may stand in one list twice
        <Row key={`${row.id}-${index}`} row={row} {...options} />
      ))}
    </View>
  )
}

function Row({row, relateTokenId, onTokenPress}: {row: PortfolioTokenRow} & TokenRowOptions) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const {token} = row
  // row.tip is a translation key. The translated text is both the content of the tip and the
  // spoken label of its icon; without a key there is no icon.
  const tip = row.tip && t(row.tip)
  const isRelated = row.id === relateTokenId
  const color = colors2024[isRelated ? 'brand-default' : 'neutral-title-1']
  // This one value decides two things, the press and the arrow. A row without a token, or whose
  // token has no chain, gets undefined and therefore shows no arrow.
  const open = token?.chain ? () => onTokenPress(token) : undefined
  // The highlight has to be the first child, because later children are painted over it.
  return (
    <View testID="position-row" style={styles.row}>
      {isRelated && <Highlight />}
      <TouchableView hitSlop={2} onPress={open} style={[styles.cell, styles.wide]}>
        <AssetAvatar logo={row._logo} size={24} logoStyle={token ? undefined : styles.square} />
        <RowText style={[styles.symbol, {color}]}>{isolateDirection(row._symbol)}</RowText>
        {open && <ArrowIcon color={color} style={styles.icon} />}
      </TouchableView>
      <Text style={[styles.figure, styles.wide]}>{formatAmount(row.amount)}</Text>
      <View style={[styles.cell, styles.narrow]}>
        <Text style={styles.figure}>{row._netWorthStr}</Text>
        {tip ? (
          <Tip content={tip} pressableProps={{role: 'button', 'aria-label': tip, hitSlop: 16}}>
            <RcIconInfoCC width={12} height={12} color={colors2024['neutral-foot']} />
          </Tip>
        ) : null}
      </View>
    </View>
  )
}

/**
 * The same hue as FAINT with an alpha of 0, so a blend between the two changes only the opacity.
 */
const CLEAR = {backgroundColor: 'rgba(112, 132, 255, 0)'}
const FAINT = {backgroundColor: 'rgba(112, 132, 255, 0.04)'}

/** Flashes twice behind a row, and leaves a faint tint. */
function Highlight() {
  const {colors2024} = useTheme2024()
  const isStill = useReducedMotion()
  const bright = {backgroundColor: colors2024['brand-light-1']}
  // Of the 4000 ms the first 500 show nothing. The first flash peaks at 1500 and is gone at 2000;
  // the second peaks at 3000 and fades to the faint tint at 4000.
  const flashes = {
    animationName: {'0%': CLEAR, '12.5%': CLEAR, '37.5%': bright, '50%': CLEAR, '75%': bright, '100%': FAINT},
    animationDuration: 4000,
  }
  // FAINT is also the plain style, so it remains when the animation is over, and the last keyframe
  // equals it to avoid a jump. With reduced motion only this tint is shown.
  return <Animated.View pointerEvents="none" style={[StyleSheet.absoluteFill, FAINT, !isStill && flashes]} />
}

/**
 * The columns share what padding and gaps leave as 35 : 35 : 30. A row 332 wide loses 24 to
 * padding and 8 to its two gaps, and the remaining 300 become 105, 105 and 90.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  titles: {flexDirection: 'row', gap: 4, paddingHorizontal: 12, paddingBottom: 4},
  title: {...roundedFont(12, '500', 16), color: colors2024['neutral-foot']},
  row: {minHeight: 40, flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 12},
  cell: {minHeight: 40, flexDirection: 'row', alignItems: 'center', gap: 2},
  // A huge amount breaks into two lines, and the columns stay where they are.
  wide: {flex: 35, minWidth: 0},
  narrow: {flex: 30, justifyContent: 'flex-end', textAlign: 'right'},
  square: {borderRadius: 4},
  symbol: {...roundedFont(14, '700', 18), flexShrink: 1, marginLeft: 4},
  icon: {flexShrink: 0},
  figure: {...roundedFont(14, '500', 18), flexShrink: 1, color: colors2024['neutral-title-1']},
}))
