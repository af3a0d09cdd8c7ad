import type {ReactNode} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'
import {TouchableView} from '@/ui/components/TouchableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import type {ThemeStyleContext} from '@/ui/theme/ThemeStyleContext'
import {useTheme2024} from '@/ui/theme/useTheme2024'

export interface HistoryCardProps {
  onPress?: () => void
  style?: StyleProp<ViewStyle>
}

export function cardColor({colors2024, isLight}: Pick<ThemeStyleContext, 'colors2024' | 'isLight'>): string {
  return colors2024[isLight ? 'neutral-bg-1' : 'neutral-bg-2']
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

const getStyle = createGetStyles2024(theme => ({
  card: {paddingVertical: 14, paddingHorizontal: 12, borderRadius: 16, backgroundColor: cardColor(theme)},
}))
