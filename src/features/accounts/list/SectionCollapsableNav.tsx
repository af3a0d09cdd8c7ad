/*
 * Draws a centred, pressable row with optional leading content, a title and an arrow that shows
 * whether the section is open. It is controlled: a press only reports the opposite of
 * `isCollapsed`, and nothing changes until the parent passes the new value back.
 */
import type {ReactElement, ReactNode} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/**
 * Points down while collapsed and is turned by half when open.
 */
const Arrow = glyphIcon('chevronDown', {size: 18})

interface SectionCollapsableNavProps {
  /**
   * A string gets this row's own style. An element is drawn as it is and has to bring its own.
   */
  title: string | ReactElement
  /**
   * Counts as open when left out, so the first press then reports true.
   */
  isCollapsed?: boolean
  onCollapsedChange: (isCollapsed: boolean) => void
  style?: StyleProp<ViewStyle>
  /** Stands before the title. */
  children?: ReactNode
}

/** The title of a group of accounts that folds. */
export function SectionCollapsableNav(props: SectionCollapsableNavProps) {
  const {title, isCollapsed = false, onCollapsedChange, style, children} = props
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <TouchableView
      aria-expanded={!isCollapsed}
      style={[styles.row, style]}
      onPress={() => onCollapsedChange(!isCollapsed)}
    >
      {children}
      {typeof title === 'string' ? <Text style={styles.title}>{title}</Text> : title}
      <Arrow color={colors2024['neutral-secondary']} style={isCollapsed ? undefined : styles.turned} />
    </TouchableView>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4},
  title: {...roundedFont(16, '500', 20), color: colors2024['neutral-secondary']},
  turned: {transform: [{rotate: '180deg'}]},
}))
