/*
 * Arranges picture, name and extras in one row within the width the header leaves free. The name
 * can be shortened twice: first by ellipsisOverflowedText according to maxLength, then by the
 * layout if the row is still too narrow. The extras, such as the circle during a refresh, follow
 * the name.
 */
import type {ReactNode} from 'react'
import {useWindowDimensions, View} from 'react-native'
import {ellipsisOverflowedText} from '@/core/foundation/format/ellipsisOverflowedText'
import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import {LoadingCircle} from '@/ui/components/LoadingCircle'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** What the back button and the menu take together. */
const SIDE_ROOM = 130

interface AssetTitleProps {
  picture: ReactNode
  name: string
  maxLength: number
  isRefreshing?: boolean
  /** Stands behind the name. */
  children?: ReactNode
}

/** The title in the header of a detail screen. */
export function AssetTitle({picture, name, maxLength, isRefreshing, children}: AssetTitleProps) {
  const {styles} = useTheme2024({getStyle})
  // Follows the window, so a rotation computes it anew: a window 390 wide leaves 390 - 130 = 260
  // for the row.
  const maxWidth = useWindowDimensions().width - SIDE_ROOM
  return (
    <View aria-busy={isRefreshing} style={[styles.row, {maxWidth}]}>
      <View aria-hidden>{picture}</View>
      <Text role="heading" maxFontSizeMultiplier={MAX_SCALE_IN_BOX} numberOfLines={1} style={styles.name}>
        {isolateDirection(ellipsisOverflowedText(name, maxLength))}
      </Text>
      {children}
      {isRefreshing && <LoadingCircle />}
    </View>
  )
}

/**
 * `flexShrink` lets the name give way when the row is full; without it a long name would push what
 * follows past `maxWidth`.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 8},
  name: {...roundedFont(18, '700', 24), flexShrink: 1, color: colors2024['neutral-title-1']},
}))
