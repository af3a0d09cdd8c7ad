/*
 * Draws a pressable card with a picture, a name over an amount, and an arrow. The caller supplies
 * the picture, the texts and the action, so the card needs no knowledge of where a press leads.
 */
import type {ReactNode} from 'react'
import {View} from 'react-native'
import {formatTokenAmount} from '@/core/foundation/format/amounts'
import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import {DetailCard} from '@/features/tokens/DetailSection'
import {Text} from '@/ui/components/Text'
import {ArrowCircleCC} from '@/ui/icons/circleIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/**
 * A lower bound, applied as `minHeight`: larger type can make the card grow, so code that reserves
 * room by this number reserves the least a card takes.
 */
export const AMOUNT_CARD_HEIGHT = 78

interface AmountCardProps {
  picture: ReactNode
  name: string
  amount: number
  symbol: string
  onPress: () => void
}

/** Says how much of a token lies in an address or a DeFi project, and leads there. */
export function AmountCard({picture, name, amount, symbol, onPress}: AmountCardProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  // The amount comes in as a plain number and is formatted here. The symbol is isolated by itself,
  // so that one written from right to left does not reorder the number before it.
  return (
    <DetailCard onPress={onPress} style={styles.card}>
      <View aria-hidden>{picture}</View>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Text numberOfLines={1} style={styles.amount}>
          {`${formatTokenAmount(amount)} ${isolateDirection(symbol)}`}
        </Text>
      </View>
      <ArrowCircleCC color={colors2024['neutral-body']} backgroundColor={colors2024['neutral-bg-1']} />
    </DetailCard>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {minHeight: AMOUNT_CARD_HEIGHT, flexDirection: 'row', alignItems: 'center'},
  texts: {flex: 1, gap: 4},
  name: {...roundedFont(14, '500', 18), color: colors2024['neutral-body']},
  amount: {...roundedFont(16, '700', 20), color: colors2024['neutral-title-1']},
}))
