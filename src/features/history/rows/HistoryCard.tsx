/*
 * Wraps a history row in a rounded, pressable card. The caller's `style` is applied last and can
 * override the card's own.
 */
import type {ReactNode} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'
import {TouchableView} from '@/ui/components/TouchableView'
import {cardColor} from '@/ui/theme/cardColor'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/**
 * TxCard extends these props and hands both on unchanged.
 */
export interface HistoryCardProps {
  onPress?: () => void
  style?: StyleProp<ViewStyle>
}

/** The card around every row of a history. */
export function HistoryCard({onPress, style, children}: HistoryCardProps & {children: ReactNode}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <TouchableView onPress={onPress} style={[styles.card, style]}>
      {children}
    </TouchableView>
  )
}

/**
 * The pictures in a row use the same `cardColor` for their rings and badge borders, which
 * therefore look like gaps. Another background here would make them visible.
 */
const getStyle = createGetStyles2024(theme => ({
  card: {paddingVertical: 14, paddingHorizontal: 12, borderRadius: 16, backgroundColor: cardColor(theme)},
}))
