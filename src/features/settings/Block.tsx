/*
 * Lays out settings as cards of pressable rows, each with an icon, a label and a right side. The
 * kind of rightNode decides the layout: an element is laid over the row as a separate control,
 * while a function, or none at all, leaves the right side to RightSide within the pressable part.
 * There the function draws everything, or else a text is followed by an arrow.
 */
import {isValidElement, type ReactElement, type ReactNode} from 'react'
import {type GestureResponderEvent, type StyleProp, View, type ViewStyle} from 'react-native'
import {MAX_SCALE_IN_BOX, Text, type TextProps} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon, type IconComponent} from '@/ui/icons/glyphIcon'
import {cardColor} from '@/ui/theme/cardColor'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import type {ThemePalette} from '@/ui/theme/ThemeColors'
import {useTheme2024} from '@/ui/theme/useTheme2024'

const RcIconOnwardCC = glyphIcon('chevronRight', {size: 16, strokeWidth: 2.5})

/**
 * Called as a plain function and not mounted as a component, so hooks inside it would count as
 * RightSide's own.
 */
type DrawRightSide = (context: {colors: ThemePalette; rightIconNode: ReactElement}) => ReactNode

interface SettingRow {
  label: ReactNode
  icon?: IconComponent | ReactElement
  /** The whole right side. An element is a control of its own, such as a switch, and takes its own presses. */
  rightNode?: ReactElement | DrawRightSide
  /** Stands before the arrow, unless there is a `rightNode`. */
  rightTextNode?: ReactNode | DrawRightSide
  /** In place of the label. */
  children?: ReactNode
  onPress?: (event: GestureResponderEvent) => void
  /**
   * Takes the press in place of onPress while the row is disabled. Without it, such a press does
   * nothing.
   */
  onDisabledPress?: (event: GestureResponderEvent) => void
  visible?: boolean
  /**
   * Dims the row and reroutes its press. An element in rightNode keeps its own presses, so whoever
   * passes it must disable it too.
   */
  disabled?: boolean
}

/** A card of rows under its label. */
export function Block({label, style, children}: {label?: string; style?: StyleProp<ViewStyle>; children: ReactNode}) {
  const {styles} = useTheme2024({getStyle})
  // The label's Text is drawn even without a label, so its minimum height of 16 and margin of 8
  // still set the card off from what is above. Only a real label is announced as a heading.
  return (
    <View style={style}>
      <Text role={label ? 'heading' : undefined} style={styles.blockLabel}>
        {label}
      </Text>
      <View style={styles.card}>{children}</View>
    </View>
  )
}

// BlockItem is a function declaration and so hoisted, which lets it be assigned above its
// definition.
Block.Item = BlockItem

function BlockItem({visible = true, disabled = false, onPress, onDisabledPress, ...row}: SettingRow) {
  const {styles} = useTheme2024({getStyle})
  if (!visible) return null
  const {icon: Icon, rightNode} = row
  // Undefined both for a function and for a missing rightNode, the two cases that RightSide
  // handles.
  const control = typeof rightNode === 'function' ? undefined : rightNode
  return (
    <View style={disabled && styles.disabled}>
      <TouchableView
        style={[styles.row, control && styles.besideControl]}
        pressOpacity={0.6}
        onPress={disabled ? onDisabledPress : onPress}
      >
        {isValidElement(Icon) || !Icon ? Icon : <Icon width={20} height={20} style={styles.icon} />}
        {row.children ?? (
          <Text numberOfLines={2} maxFontSizeMultiplier={MAX_SCALE_IN_BOX} style={styles.label}>
            {row.label}
          </Text>
        )}
        {!control && <RightSide {...row} />}
      </TouchableView>
      {/* Over the row and not in it: screen readers reach nothing inside a button. */}
      {control && <View style={styles.control}>{control}</View>}
    </View>
  )
}

function RightSide({rightNode, rightTextNode}: Pick<SettingRow, 'rightNode' | 'rightTextNode'>) {
  const {styles, colors, colors2024} = useTheme2024({getStyle})
  const rightIconNode = <RcIconOnwardCC color={colors2024['neutral-secondary']} style={styles.arrow} />
  const context = {colors, rightIconNode}
  // A function replaces the arrow as well, so it must place rightIconNode itself if the row is to
  // have one.
  if (typeof rightNode === 'function') return <View style={styles.right}>{rightNode(context)}</View>
  // Only a string gets the style of RightText. Other nodes are drawn as they come, and the arrow
  // follows either way.
  const text = typeof rightTextNode === 'function' ? rightTextNode(context) : rightTextNode
  return (
    <View style={styles.right}>
      {typeof text === 'string' ? <RightText>{text}</RightText> : text}
      {rightIconNode}
    </View>
  )
}

/** What a row is set to. */
export function RightText({style, ...props}: TextProps) {
  const {styles} = useTheme2024({getStyle})
  // The props come after the defaults and can override them. The style is merged instead, and the
  // caller's wins where the two clash.
  return <Text numberOfLines={1} maxFontSizeMultiplier={MAX_SCALE_IN_BOX} {...props} style={[styles.value, style]} />
}

/**
 * The control sits 16 from the right edge, so a right padding of 72 leaves it a width of 56 before
 * it meets the label. Its box-none lets presses beside the control through to the row.
 */
const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  blockLabel: {
    ...roundedFont(16, '400', 20),
    minHeight: 16,
    paddingHorizontal: 12,
    marginBottom: 8,
    color: colors2024['neutral-secondary'],
  },
  card: {borderRadius: 24, paddingVertical: 4, backgroundColor: cardColor({colors2024, isLight})},
  row: {minHeight: 52, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16},
  // Room for a switch.
  besideControl: {paddingRight: 72},
  disabled: {opacity: 0.6},
  icon: {marginRight: 12, flexShrink: 0},
  label: {...roundedFont(16, '700', 22), flexShrink: 1, color: colors2024['neutral-body']},
  right: {flexDirection: 'row', alignItems: 'center', marginLeft: 'auto', paddingLeft: 8},
  value: {...roundedFont(16, '500', 22), color: colors2024['neutral-secondary']},
  arrow: {marginLeft: 4},
  control: {position: 'absolute', top: 0, right: 16, bottom: 0, justifyContent: 'center', pointerEvents: 'box-none'},
}))
