/*
 * Draws a rounded box around its children, with an optional title row on top. The whole box takes
 * the press, and the title row only hints at it with a text and an arrow. Without a headline that
 * row is left out, and the divider and `actionText` with it.
 */
import type {ReactNode} from 'react'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {Divide} from './tables'

/**
 * Made once, outside the components. One made during a render would be a new component type each
 * time, and React would mount it anew.
 */
const Arrow = glyphIcon('chevronRight', {size: 16})

interface CardProps {
  headline?: string
  /** Stands beside the headline, before an arrow. */
  actionText?: string
  /** A press anywhere on the card. */
  onAction?: () => void
  /**
   * Has an effect only together with `headline`.
   */
  hasDivider?: boolean
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Frames one block of an approval. */
export function Card({headline, actionText, onAction, hasDivider, style, children}: CardProps) {
  // An empty `headline` counts as none. The condition below ends in `null`, because React Native
  // does not allow a bare string, even an empty one, outside a text.
  const {styles} = useThemeStyles(getStyles)
  return (
    <TouchableView onPress={onAction} style={[styles.card, style]}>
      {headline ? (
        <>
          <CardTitle headline={headline} actionText={actionText} hasAction={Boolean(onAction || actionText)} />
          {hasDivider && <Divide />}
        </>
      ) : null}
      {children}
    </TouchableView>
  )
}

/**
 * The arrow follows `hasAction`, which is true for a press handler or an action text. With
 * `onAction` alone the arrow stands by itself, and with `actionText` it stands behind the text.
 */
function CardTitle({headline, actionText, hasAction}: {headline: string; actionText?: string; hasAction: boolean}) {
  const {styles, colors} = useThemeStyles(getStyles)
  return (
    <View style={styles.title}>
      <Text style={styles.headline}>{headline}</Text>
      {actionText ? <Text style={styles.action}>{actionText}</Text> : null}
      {hasAction && <Arrow color={colors['neutral-foot']} />}
    </View>
  )
}

/**
 * The border has the colour of the background, so it shows only when the caller's `style`
 * recolours one of them. `headline` takes the free width and pushes the action to the right edge.
 */
const getStyles = createGetStyles(colors => ({
  card: {
    borderRadius: 8,
    borderWidth: 1,
    borderColor: colors['neutral-card-1'],
    backgroundColor: colors['neutral-card-1'],
  },
  title: {flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 44, paddingHorizontal: 16},
  headline: {...roundedFont(14, '500', 18), flex: 1, color: colors['neutral-title-1']},
  action: {...roundedFont(14, '500', 18), color: colors['neutral-body']},
}))
