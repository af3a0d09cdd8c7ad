/*
 * Draws a row of four buttons that steer a web view, followed by whatever the caller appends. A
 * press goes to `onPressButton` when the caller gives one, and otherwise to the action found by
 * the button's type. The bar keeps no state: the web view's state comes in as a prop and decides
 * only which buttons look dimmed, while the actions reach the web view through `webviewActions`.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {type GestureResponderEvent, StyleSheet, View} from 'react-native'
import {TouchableView, type TouchableViewProps} from '@/ui/components/TouchableView'
import {RcIconNavBack, RcIconNavForward, RcIconNavHome, RcIconNavReload} from './navIcons'
import type {WebviewActions, WebviewState} from './useWebViewControl'

export const BOTTOM_NAV_CONTROL_PRESS_OPACITY = 0.3

/**
 * The order here is the order on screen. `as const` keeps each `type` a literal, so `ButtonType`
 * follows this list, and an entry without a matching action in `actions` does not compile.
 */
const BUTTONS = [
  {type: 'back', label: 'global.backButton', Icon: RcIconNavBack},
  {type: 'forward', label: 'page.browser.controls.forward', Icon: RcIconNavForward},
  {type: 'reload', label: 'page.browser.controls.reload', Icon: RcIconNavReload},
  {type: 'home', label: 'page.browser.controls.home', Icon: RcIconNavHome},
] as const

type ButtonType = (typeof BUTTONS)[number]['type']

interface WebviewControl {
  webviewState?: WebviewState
  webviewActions: WebviewActions
}

interface ButtonPress extends WebviewControl {
  type: ButtonType
  event: GestureResponderEvent
  /** What the button does when nobody takes its place. */
  defaultAction(button: {type: ButtonType}): void
}

interface BottomNavControlProps extends WebviewControl {
  onPressHome?(control: WebviewControl): void
  /** Takes the place of every button's own action. */
  onPressButton?(press: ButtonPress): void
  /** More buttons behind the four. */
  afterNode?: ReactNode | ((control: WebviewControl & {TouchableItem: typeof TouchableItem}) => ReactNode)
}

export function BottomNavControl({
  webviewState,
  webviewActions,
  onPressHome,
  onPressButton,
  afterNode,
}: BottomNavControlProps) {
  const {t} = useTranslation()
  const control = {webviewState, webviewActions}
  const actions: Record<ButtonType, () => void> = {
    back: webviewActions.handleGoBack,
    forward: webviewActions.handleGoForward,
    reload: webviewActions.handleReload,
    // A web view knows no home, so without `onPressHome` this press does nothing.
    home: () => onPressHome?.(control),
  }
  const defaultAction = ({type}: {type: ButtonType}) => actions[type]()
  // Changes only the look: a dimmed button still takes presses. While no state is given, both back
  // and forward are dimmed.
  const isDimmed: Partial<Record<ButtonType, boolean>> = {
    back: !webviewState?.canGoBack,
    forward: !webviewState?.canGoForward,
  }
  return (
    <View style={bottomNavStyles.bar}>
      {BUTTONS.map(({type, label, Icon}) => (
        <TouchableItem
          key={type}
          aria-label={t(label)}
          style={isDimmed[type] && bottomNavStyles.dimmed}
          onPress={event => {
            // The handler also gets `defaultAction`, so it can act on some buttons itself and pass
            // the others on.
            if (onPressButton) onPressButton({type, event, ...control, defaultAction})
            else defaultAction({type})
          }}
        >
          <Icon width={26} height={26} />
        </TouchableItem>
      ))}
      {typeof afterNode === 'function' ? afterNode({...control, TouchableItem}) : afterNode}
    </View>
  )
}

/** One button of the bar. */
export function TouchableItem({style, ...props}: TouchableViewProps) {
  return (
    <TouchableView pressOpacity={BOTTOM_NAV_CONTROL_PRESS_OPACITY} {...props} style={[bottomNavStyles.item, style]} />
  )
}

/**
 * Each item asks for the full width and shrinks equally, so the buttons share the bar evenly: at a
 * width of 400, four get 100 each, and a fifth `TouchableItem` from `afterNode` makes it 80.
 */
export const bottomNavStyles = StyleSheet.create({
  bar: {flexDirection: 'row', width: '100%', height: 52, justifyContent: 'space-around', alignItems: 'center'},
  item: {height: '100%', width: '100%', flexShrink: 1, alignItems: 'center', justifyContent: 'center'},
  dimmed: {opacity: 0.3},
})
