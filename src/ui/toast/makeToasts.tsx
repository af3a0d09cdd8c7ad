import type {ReactNode} from 'react'
import {ActivityIndicator, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {SpokenText} from '../components/SpokenText'
import {RcIconTickCC} from '../icons/commonIcons'
import type {IconComponent, IconProps} from '../icons/glyphIcon'
import {positions, showToast, type ToastOptions} from './toasts'

/** A text, or a function that draws the content in the toast's own text style. */
export type ToastMessage =
  string | undefined | ((context: {textStyle: StyleProp<TextStyle>; config?: ToastOptions}) => ReactNode)

interface ToastLook {
  backgroundColor: string
  contentColor: string
  textStyle: TextStyle
  iconSize?: number
  iconGap: number
  InfoIcon: IconComponent
  SuccessIcon: IconComponent
  ErrorIcon: IconComponent
}

/** The operations of a toast set. The two designs differ in their look only. */
export function makeToasts({backgroundColor, contentColor, textStyle, iconSize, iconGap, ...icons}: ToastLook) {
  const defaults: ToastOptions = {
    position: positions.TOP + 80,
    shadow: false,
    animation: true,
    hideOnPress: true,
    delay: 0,
    backgroundColor,
  }

  function showPill(content: ReactNode, options: ToastOptions = {}): () => void {
    return showToast(content, {...defaults, ...options, containerStyle: [styles.pill, options.containerStyle]})
  }

  function drawMessage(message: ToastMessage, config?: ToastOptions): ReactNode {
    const style = [styles.text, textStyle, config?.textStyle]
    return typeof message === 'function' ? (
      message({textStyle: [style, styles.narrow], config})
    ) : (
      <SpokenText style={style}>{message || ' '}</SpokenText>
    )
  }

  function toastWithIcon(Icon: IconComponent) {
    return (message?: ToastMessage, options?: ToastOptions) =>
      showPill(
        <View style={styles.row}>
          <Icon width={iconSize} height={iconSize} color={contentColor} style={{marginRight: iconGap, flexShrink: 0}} />
          {drawMessage(message, options)}
        </View>,
        options,
      )
  }

  const toastWithSpinner = toastWithIcon(({color, style}: IconProps) => (
    <ActivityIndicator size="small" color={color} style={[style, styles.spinner]} />
  ))

  /** For waiting. A press does not hide it. */
  function toastIndicator(message?: ToastMessage, {isTop = false, ...options}: ToastOptions & {isTop?: boolean} = {}) {
    return toastWithSpinner(message, {
      duration: 100_000,
      position: isTop ? positions.TOP + 80 : positions.CENTER,
      hideOnPress: false,
      ...options,
    })
  }

  function showPanel(picture: ReactNode, message: string | undefined, options: ToastOptions) {
    const content = (
      <>
        {picture}
        {message ? <SpokenText style={[styles.panelText, {color: contentColor}]}>{message}</SpokenText> : null}
      </>
    )
    const panel: StyleProp<ViewStyle> = [styles.panel, options.containerStyle]
    return showToast(content, {
      animation: true,
      opacity: 0.9,
      shadow: false,
      position: positions.CENTER,
      ...options,
      containerStyle: panel,
    })
  }

  /** Stays until it is hidden. */
  function toastLoading(message?: string) {
    return showPanel(<ActivityIndicator size="large" color={contentColor} />, message, {
      duration: 300_000_000,
      hideOnPress: false,
    })
  }

  function toastLoadingSuccess(message?: string, options?: ToastOptions) {
    return showPanel(<RcIconTickCC width={50} height={50} color={contentColor} />, message, {
      hideOnPress: true,
      ...options,
    })
  }

  return {
    toast: {
      show: (message: unknown, options?: ToastOptions) =>
        showPill(drawMessage(typeof message === 'string' ? message : ' ', options), options),
      info: toastWithIcon(icons.InfoIcon),
      success: toastWithIcon(icons.SuccessIcon),
      error: toastWithIcon(icons.ErrorIcon),
      positions,
    },
    toastWithIcon,
    toastIndicator,
    toastLoading,
    toastLoadingSuccess,
    showPill,
    drawMessage,
  }
}

const styles = StyleSheet.create({
  pill: {borderRadius: 100, paddingHorizontal: 16, paddingVertical: 12},
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
  // A browser would keep an address on one line, past the edge of its toast.
  text: {flexShrink: 1, minWidth: 0, fontSize: 15},
  narrow: {maxWidth: 250},
  spinner: {marginRight: 6},
  panel: {
    width: 126,
    height: 126,
    borderRadius: 8,
    padding: 8,
    alignItems: 'center',
    justifyContent: 'space-evenly',
  },
  panelText: {textAlign: 'center'},
})
