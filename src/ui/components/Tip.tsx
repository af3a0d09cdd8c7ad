import {type ReactNode, useEffect, useRef, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {
  type GestureResponderEvent,
  Modal,
  Pressable,
  type PressableProps,
  type StyleProp,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native'
import {useSwitch} from '../hooks/useSwitch'
import {createGetStyles} from '../theme/createGetStyles'
import {makeTriangleStyle} from '../theme/styleMakers'
import {useThemeStyles} from '../theme/useThemeStyles'
import {Text} from './Text'

interface TipPress {
  event: GestureResponderEvent
  turnOn: () => void
  turnOff: () => void
}

interface TipProps {
  /** Without content there is nothing to open. */
  content?: ReactNode
  children: ReactNode
  placement?: 'top' | 'bottom'
  /** Leaves opening and closing to the caller. */
  isVisible?: boolean
  onClose?: () => void
  /** Its `onPress` takes over: it opens and closes the tip itself. */
  pressableProps?: Omit<PressableProps, 'onPress' | 'children'> & {onPress?: (press: TipPress) => void}
  noPressable?: boolean
  isLight?: boolean
  hideArrow?: boolean
  arrowSize?: {width: number; height: number}
  tooltipStyle?: StyleProp<ViewStyle>
  contentStyle?: StyleProp<ViewStyle>
  parentWrapperStyle?: StyleProp<ViewStyle>
  childrenWrapperStyle?: StyleProp<ViewStyle>
}

/** Explains what it stands around, in a bubble that opens on a press. */
export function Tip({children, isVisible, onClose, pressableProps, noPressable, ...bubble}: TipProps) {
  const {on, turnOn, turnOff} = useSwitch()
  const anchor = useRef<View>(null)
  const isControlled = isVisible !== undefined
  const showsAnchorOnly = isControlled || noPressable

  return (
    <View ref={anchor} collapsable={false} style={bubble.parentWrapperStyle}>
      {showsAnchorOnly ? (
        children
      ) : (
        <Pressable
          hitSlop={10}
          {...pressableProps}
          onPress={event => {
            if (pressableProps?.onPress) pressableProps.onPress({event, turnOn, turnOff})
            else turnOn()
          }}
        >
          {children}
        </Pressable>
      )}
      {(isControlled ? isVisible : on) && bubble.content ? (
        <Bubble {...bubble} anchor={anchor} onClose={isControlled ? onClose : turnOff} />
      ) : null}
    </View>
  )
}

const EDGE = 8

interface Box {
  x: number
  y: number
  width: number
  height: number
}

interface BubbleProps extends Omit<TipProps, 'children'> {
  anchor: React.RefObject<View | null>
}

function Bubble({anchor, onClose, content, placement = 'top', isLight = false, ...look}: BubbleProps) {
  const {t} = useTranslation()
  const {styles, colors} = useThemeStyles(getStyles)
  const screen = useWindowDimensions()
  const [target, setTarget] = useState<Box>()
  const [size, setSize] = useState<{width: number; height: number}>()
  const arrow = look.hideArrow ? {width: 0, height: 0} : (look.arrowSize ?? {width: 16, height: 8})

  useEffect(() => {
    anchor.current?.measureInWindow((x, y, width, height) => setTarget({x, y, width, height}))
  }, [anchor])

  const centre = target ? target.x + target.width / 2 : 0
  const left = size ? Math.max(EDGE, Math.min(centre - size.width / 2, screen.width - size.width - EDGE)) : 0
  const above = target?.y ?? 0
  const below = screen.height - above - (target?.height ?? 0)
  // On the other side where it would leave the screen and there is more room.
  const isAbove =
    placement === 'top' ? above >= Math.min(size?.height ?? 0, below) : below < Math.min(size?.height ?? 0, above)
  const place = isAbove ? {bottom: screen.height - above} : {top: screen.height - below}

  return (
    <Modal transparent animationType="fade" visible aria-label={t('component.Tip.label')} onRequestClose={onClose}>
      <Pressable accessible={false} tabIndex={-1} onPress={onClose} style={styles.layer}>
        <View
          role="tooltip"
          onLayout={({nativeEvent}) => setSize(nativeEvent.layout)}
          style={[
            styles.tooltip,
            isAbove ? styles.above : styles.below,
            place,
            // It must not be seen at the wrong place while it is measured.
            {left, opacity: target && size ? 1 : 0},
            look.tooltipStyle,
          ]}
        >
          <View style={[styles.bubble, look.contentStyle, isLight && styles.light]}>
            {typeof content === 'string' ? (
              <View style={styles.textBox}>
                <Text style={[styles.text, isLight && styles.lightText]}>{content}</Text>
              </View>
            ) : (
              content
            )}
          </View>
          <View
            style={[
              makeTriangleStyle({
                dir: isAbove ? 'down' : 'up',
                size: arrow.height,
                color: isLight ? colors['neutral-bg-1'] : colors['neutral-black'],
              }),
              {marginLeft: centre - left - arrow.height, borderTopWidth: isAbove ? arrow.height : 0},
              {borderBottomWidth: isAbove ? 0 : arrow.height},
            ]}
          />
        </View>
      </Pressable>
    </Modal>
  )
}

const getStyles = createGetStyles((colors, {isLight}) => ({
  layer: {flex: 1, cursor: 'auto'},
  tooltip: {position: 'absolute', maxWidth: '90%', filter: 'drop-shadow(0 8px 8px rgba(0, 0, 0, 0.16))'},
  above: {flexDirection: 'column', paddingBottom: 4},
  below: {flexDirection: 'column-reverse', paddingTop: 4},
  bubble: {alignSelf: 'flex-start', borderRadius: 8, padding: 0, backgroundColor: colors['neutral-black']},
  light: {backgroundColor: colors['neutral-bg-1']},
  textBox: {alignItems: 'center', justifyContent: 'center', padding: 8},
  text: {fontSize: 12, lineHeight: 16, color: colors['neutral-title-2']},
  lightText: {color: colors[isLight ? 'neutral-black' : 'neutral-title-1']},
}))
