/*
 * Lays out one token for a picker: avatar on the left, symbol with its marks and a detail line in
 * the middle, two lines on the right. The symbol comes from the token, while the other three texts
 * are slots that the caller fills. A small helper gives plain strings the row's look and lets
 * ready elements through, so each picker can show its own facts in the same frame.
 */
import type {ReactNode} from 'react'
import {View} from 'react-native'
import {ellipsisTokenSymbol, getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import type {SelectorToken} from '@/core/portfolio/selector/SelectorToken'
import {RcIconTickCC} from '@/ui/icons/commonIcons'
import {MenuTouchable} from '@/ui/menus/ContextMenuView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {rowStyle} from './rows/cardStyle'
import {FavoriteMark} from './rows/FavoriteMark'
import {RowText} from './rows/RowText'
import {TextBadge} from './rows/TextBadge'

/**
 * The limit handed to `ellipsisTokenSymbol`, so that a long symbol leaves room for the badge and
 * the tick.
 */
const SYMBOL_LENGTH = 15

interface TokenChoiceRowProps {
  /** Its marks give the star and the badge "Folded". */
  token: SelectorToken
  /** Under the symbol. */
  detail?: ReactNode
  /** The two lines on the right. In each of these three places a text takes the row's own look. */
  value?: ReactNode
  amount?: ReactNode
  isSelected?: boolean
  /**
   * Changes only the look. A dimmed row can still be pressed as long as it has `onPress`.
   */
  isDimmed?: boolean
  /** Without it the row is disabled. */
  onPress?: () => void
}

/** A token in a picker. */
export function TokenChoiceRow({token, detail, value, amount, isSelected, isDimmed, onPress}: TokenChoiceRowProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  // Only strings are wrapped. A number would pass through bare, and React Native does not allow
  // text outside a text component, so callers format amounts first. An undefined slot draws
  // nothing.
  const line = (content: ReactNode, look: 'strong' | 'small') =>
    typeof content === 'string' ? <RowText style={styles[look]}>{content}</RowText> : content
  return (
    <MenuTouchable
      testID="token-choice"
      pressOpacity={0.6}
      disabled={!onPress}
      onPress={onPress}
      style={[styles.row, isSelected && styles.selected, isDimmed && styles.dimmed]}
    >
      <AssetAvatar logo={token.logo_url} chain={token.chain} size={40} chainSize={16} />
      <View style={styles.left}>
        <View style={styles.name}>
          {line(ellipsisTokenSymbol(getTokenSymbol(token), SYMBOL_LENGTH), 'strong')}
          {token.isManualFold ? <TextBadge type="folded" /> : null}
          {isSelected ? <RcIconTickCC width={16} height={16} color={colors2024['brand-default']} /> : null}
        </View>
        {line(detail, 'small')}
      </View>
      <View style={styles.right}>
        {line(value, 'strong')}
        {line(amount, 'small')}
      </View>
      {token.isPined ? <FavoriteMark /> : null}
    </MenuTouchable>
  )
}

/**
 * `selected` is applied after `row`, so its background wins. `right` may take at most half of the
 * width, and `flexShrink` in `strong` lets the symbol give way to the marks beside it.
 */
const getStyle = createGetStyles2024(theme => ({
  row: rowStyle(theme),
  selected: {backgroundColor: theme.colors2024['brand-light-1']},
  dimmed: {opacity: 0.5},
  left: {flex: 1, gap: 2},
  name: {flexDirection: 'row', alignItems: 'center', gap: 6},
  right: {maxWidth: '50%', alignItems: 'flex-end', gap: 2},
  strong: {...roundedFont(16, '700', 20), flexShrink: 1, color: theme.colors2024['neutral-title-1']},
  small: {...roundedFont(14, '500', 18), color: theme.colors2024['neutral-body']},
}))
