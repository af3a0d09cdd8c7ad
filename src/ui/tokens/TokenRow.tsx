import {type StyleProp, View, type ViewStyle} from 'react-native'
import type {DisplayedToken} from '@/core/foundation/tokens/DisplayedToken'
import type {PictureStyle} from '@/platform/picture'
import {Text} from '../components/Text'
import {TouchableView} from '../components/TouchableView'
import {ASSETS_ITEM_HEIGHT_NEW} from '../layout/layouts'
import {createGetStyles2024} from '../theme/createGetStyles2024'
import {roundedFont} from '../theme/fontFaces'
import type {ThemePalette2024} from '../theme/ThemeColors2024'
import {useTheme2024} from '../theme/useTheme2024'
import {AssetAvatar} from './AssetAvatar'

export interface TokenRowProps {
  data: Pick<
    DisplayedToken,
    'id' | 'logo_url' | 'chain' | 'symbol' | '_amountStr' | '_priceStr' | '_usdValueStr' | 'price_24h_change'
  >
  style?: StyleProp<ViewStyle>
  logoSize?: number
  chainLogoSize?: number
  logoStyle?: PictureStyle
  onPress?: () => void
}

/** A token in a list: what it is, how much of it there is, and what that is worth. */
export function TokenRow({data, style, logoSize = 40, chainLogoSize = 16, logoStyle, onPress}: TokenRowProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const hasAmount = Boolean(data._amountStr)
  const change = Number(data.price_24h_change) || 0
  return (
    <TouchableView onPress={onPress} style={[styles.row, style]}>
      <AssetAvatar
        recyclingKey={data.id}
        chain={data.chain}
        logo={data.logo_url}
        size={logoSize}
        chainSize={chainLogoSize}
        logoStyle={logoStyle}
      />
      <View style={styles.left}>
        <Text numberOfLines={1} style={styles.symbol}>
          {data.symbol}
        </Text>
        {data._priceStr ? (
          <Text numberOfLines={1} style={styles.small}>
            {data._amountStr} {data.symbol}
          </Text>
        ) : null}
      </View>
      <View style={styles.right}>
        <Text style={hasAmount ? styles.symbol : styles.total}>{data._usdValueStr}</Text>
        {hasAmount && (
          <Text style={[styles.small, {color: changeColor(change, colors2024)}]}>{formatPercentage(change)}</Text>
        )}
      </View>
    </TouchableView>
  )
}

/** Smaller changes count as none. */
const LEAST_CHANGE = 0.00001

function formatPercentage(change: number): string {
  if (Math.abs(change) < LEAST_CHANGE) return '0%'
  return `${change >= 0 ? '+' : ''}${(change * 100).toFixed(2)}%`
}

function changeColor(change: number, colors: ThemePalette2024): string {
  if (Math.abs(change) < LEAST_CHANGE) return colors['neutral-secondary']
  return colors[change > 0 ? 'green-default' : 'red-default']
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    height: ASSETS_ITEM_HEIGHT_NEW,
    paddingHorizontal: 16,
  },
  left: {flex: 1, gap: 2},
  right: {alignItems: 'flex-end', gap: 2},
  symbol: {...roundedFont(16, '700', 20), color: colors2024['neutral-title-1']},
  total: {...roundedFont(17, '500', 22), color: colors2024['neutral-title-1']},
  small: {...roundedFont(14, '500', 18), color: colors2024['neutral-secondary']},
}))
