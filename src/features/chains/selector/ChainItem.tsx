import {type StyleProp, View, type ViewStyle} from 'react-native'
import type {Chain} from '@/core/foundation/chains/Chain'
import {formatUsdValue} from '@/core/foundation/format/amounts'
import {Text} from '@/ui/components/Text'
import {RcIconCheckCC} from '@/ui/icons/commonIcons'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {ChainIconImage} from '@/ui/tokens/ChainIconImage'
import {ChoiceRow} from '../parts/ChoiceRow'
import type {ChipToken} from './tokenChips'

const WalletIcon = glyphIcon('wallet', {size: 14})

interface Holdings {
  /** Without a value the row shows only its name. */
  usdValue?: number
  /** The value's share of the whole, from 0 to 100. */
  percentage?: number
  tokens?: readonly ChipToken[]
}

interface ChainItemProps extends Holdings {
  /** Missing for a chain that the wallet does not know. */
  data?: Chain
  isSelected: boolean
  disabledTip?: string
  onPress: () => void
  style?: StyleProp<ViewStyle>
}

/** A row of every chain selector. */
export function ChainItem({data, isSelected, disabledTip, onPress, style, ...holdings}: ChainItemProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <ChoiceRow
      role="radio"
      aria-checked={isSelected}
      disabledTip={disabledTip}
      onPress={onPress}
      style={[styles.row, style]}
    >
      <View aria-hidden>
        <ChainIconImage chainEnum={data?.enum} size={36} style={styles.logo} isShowRPCStatus badgeSize={9} />
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {data?.name}
        </Text>
        <HoldingsLine {...holdings} />
      </View>
      {isSelected && <RcIconCheckCC width={20} height={20} color={colors2024['brand-default']} />}
    </ChoiceRow>
  )
}

function HoldingsLine({usdValue, percentage, tokens = []}: Holdings) {
  const {styles, colors2024} = useTheme2024({getStyle})
  if (!usdValue) return null
  return (
    <View style={styles.holdings}>
      <WalletIcon color={colors2024['neutral-foot']} />
      <Text style={styles.value}>{formatUsdValue(usdValue)}</Text>
      {(percentage !== undefined || tokens.length > 0) && <View style={styles.divider} />}
      {percentage !== undefined && <Text style={styles.value}>{`${Math.floor(percentage)}%`}</Text>}
      {tokens.map(token => (
        <AssetAvatar key={`${token.chain}-${token.id}`} logo={token.logo_url} size={14} />
      ))}
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 64, paddingHorizontal: 16, paddingVertical: 10},
  logo: {borderRadius: 18},
  texts: {flex: 1, gap: 2},
  name: {...roundedFont(16, '700', 20), color: colors2024['neutral-title-1']},
  holdings: {flexDirection: 'row', alignItems: 'center', gap: 4},
  value: {...roundedFont(14, '500', 18), color: colors2024['neutral-body']},
  divider: {width: 1, height: 12, marginHorizontal: 4, backgroundColor: colors2024['neutral-info']},
}))
