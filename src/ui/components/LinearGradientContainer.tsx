/*
 * Chooses a background by `type`: a gradient for "linear", otherwise one plain colour from the
 * theme. In a bottom sheet the gradient is a separate layer behind the children, which is added
 * once the sheet is open.
 */
import {LinearGradient, type LinearGradientProps} from 'expo-linear-gradient'
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useBottomSheetOpenEnd} from '../sheets/useBottomSheetOpenEnd'
import {makeTxPageBackgroundColors} from '../theme/makeTxPageBackgroundColors'
import type {ThemeStyleContext} from '../theme/ThemeStyleContext'
import {useTheme2024} from '../theme/useTheme2024'

export interface LinearGradientContainerProps extends Partial<LinearGradientProps> {
  /** "linear" is a gradient; "bg0", "bg1", "linear-bg2", "classical:bg2" and "tx-page" are plain, as is any other. */
  type?: string
  /**
   * Matters for "linear" only.
   */
  inBottomSheet?: boolean
}

/** The background of 2024 screens and sheets. */
export function LinearGradientContainer({type, inBottomSheet = false, ...props}: LinearGradientContainerProps) {
  const theme = useTheme2024()
  // Stand before the caller's props below, so other `colors` can replace them.
  const colors = [theme.colors2024['neutral-bg-1'], theme.colors2024['neutral-bg-3']] as const
  if (type !== 'linear') return <PlainView {...props} color={plainColor(type, theme)} />
  if (inBottomSheet) return <GradientSheet colors={colors} {...props} />
  return <LinearGradient colors={colors} {...props} />
}

/**
 * Takes the gradient's props out, so that they do not reach the `View`. The colour comes after
 * `style` and wins over a background set there.
 */
function PlainView({
  color,
  colors: _,
  locations: __,
  start: ___,
  end: ____,
  style,
  ...view
}: Partial<LinearGradientProps> & {color: string}) {
  return <View {...view} style={[style, {backgroundColor: color}]} />
}

/** Drawing the gradient while the sheet opens would make it stutter. */
function GradientSheet({colors, locations, start, end, children, ...view}: LinearGradientProps) {
  const [isOpen, setIsOpen] = useState(false)
  // The children are there from the start; only the gradient waits. It is drawn before them and so
  // lies beneath.
  useBottomSheetOpenEnd(() => setIsOpen(true))
  return (
    <View {...view}>
      {isOpen && <LinearGradient {...{colors, locations, start, end}} style={StyleSheet.absoluteFill} />}
      {children}
    </View>
  )
}

/**
 * Without a `type` the result is the default colour. "classical:bg2" reads the `colors` palette
 * instead of `colors2024`, and "bg0" falls back to the colour of "bg1" in a theme that lacks its
 * own.
 */
function plainColor(type: string | undefined, theme: ThemeStyleContext): string {
  switch (type) {
    case 'bg0':
      return theme.colors2024['neutral-bg-0'] ?? theme.colors2024['neutral-bg-1']
    case 'bg1':
    case 'linear-bg2':
      return theme.colors2024['neutral-bg-1']
    case 'classical:bg2':
      return theme.colors['neutral-bg-2']
    case 'tx-page':
      return makeTxPageBackgroundColors(theme)
    default:
      return theme.colors2024['neutral-bg-2']
  }
}
