/*
 * Lays out a row with a picture and texts on the left and an arrow on the right. The arrow depends
 * on `onPress`, so a row that does nothing shows none. `iconSrc` goes before `Icon`, and `content`
 * before title and subtitle.
 */
import type {ComponentType, ReactNode} from 'react'
import {type GestureResponderEvent, type StyleProp, View, type ViewStyle} from 'react-native'
import {Picture} from '@/platform/picture'
import {RcArrowRight} from '../icons/commonIcons'
import {createGetStyles2024} from '../theme/createGetStyles2024'
import {roundedFont} from '../theme/fontFaces'
import {useTheme2024} from '../theme/useTheme2024'
import {Text} from './Text'
import {TouchableView} from './TouchableView'

interface ListItemProps {
  onPress?: (event: GestureResponderEvent) => void
  title?: string
  subText?: string
  /** An element, or a component that is drawn 40 by 40. */
  Icon?: ReactNode | ComponentType<{width: number; height: number}>
  /** Address of a picture, in place of `Icon`. */
  iconSrc?: string
  /**
   * For a row that can be pressed but should show no arrow.
   */
  disableArrow?: boolean
  /**
   * Dims the row and stops its presses, but the arrow stays.
   */
  disabled?: boolean
  style?: StyleProp<ViewStyle>
  /** Takes the place of title and subtitle. */
  content?: ReactNode
}

/** A row of a 2024 list: picture, title, subtitle, and an arrow when it leads somewhere. */
export function ListItem(props: ListItemProps) {
  const {onPress, title, subText, Icon, iconSrc, disableArrow = false, disabled = false, style, content} = props
  const {styles} = useTheme2024({getStyle})

  function picture() {
    // An empty address counts as none, and `Icon` is used.
    if (iconSrc) return <Picture source={{uri: iconSrc}} style={styles.picture} />
    // Only a function or class is drawn as a component. The results of `memo` and `forwardRef` are
    // objects, so they must be passed as elements, such as `<Icon />`.
    return typeof Icon === 'function' ? <Icon width={40} height={40} /> : Icon
  }

  // `content` replaces the texts unless it is null or undefined. An empty subtitle is left out, so
  // that it adds neither a line nor a gap.
  return (
    <TouchableView disabled={disabled} onPress={onPress} style={[styles.row, disabled && styles.disabled, style]}>
      <View style={styles.left}>
        {picture()}
        {content ?? (
          <View style={styles.texts}>
            <Text style={styles.title}>{title}</Text>
            {subText ? <Text style={styles.subText}>{subText}</Text> : null}
          </View>
        )}
      </View>
      {onPress && !disableArrow ? <RcArrowRight style={styles.arrow} /> : null}
    </TouchableView>
  )
}

/**
 * The left part may shrink and the arrow may not, so a long title wraps instead of pushing the
 * arrow out of the row.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 44},
  disabled: {opacity: 0.6},
  left: {flexDirection: 'row', alignItems: 'center', gap: 12, flexShrink: 1},
  arrow: {flexShrink: 0},
  picture: {width: 40, height: 40},
  texts: {gap: 4, flexShrink: 1},
  title: {...roundedFont(18, '700', 22), color: colors2024['neutral-title-1']},
  subText: {...roundedFont(15, '500', 20), color: colors2024['neutral-body']},
}))
