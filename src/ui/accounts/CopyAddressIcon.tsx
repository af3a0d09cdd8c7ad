/*
 * Copies a text and then confirms it, by a toast or by the caller's own callback. A press and the
 * handle's `doCopy` take the same path, through `useAction`. The toast is a function of its own,
 * so other code that copies an address can show the same one.
 */
import {type ReactNode, type Ref, useImperativeHandle} from 'react'
import {useTranslation} from 'react-i18next'
import {type GestureResponderEvent, type StyleProp, StyleSheet, type TextStyle} from 'react-native'
import {spellAddress} from '@/core/foundation/format/address'
import {t} from '@/i18n'
import {copyText} from '@/platform/clipboard'
import type {PictureStyle} from '@/platform/picture'
import {SpokenText} from '../components/SpokenText'
import {Text} from '../components/Text'
import {TouchableView} from '../components/TouchableView'
import {useAction} from '../hooks/useAction'
import {RcIconCopyCC} from '../icons/commonIcons'
import {useThemeColors} from '../theme/useThemeColors'
import {toast} from '../toast/toast'

export interface CopyAddressIconHandle {
  /**
   * The event is optional, for callers that copy without a press.
   */
  doCopy(event?: GestureResponderEvent): void
}

interface CopyAddressIconProps {
  ref?: Ref<CopyAddressIconHandle>
  /** What is copied. */
  address?: string
  /** In place of the toast. */
  onToastSucess?: (copied: {address: string}) => void
  /**
   * Goes to the drawing and to the touchable area around it.
   */
  style?: PictureStyle
  color?: string
  /** For screen readers, where it has no title and copies something else than an address. */
  label?: string
  title?: string
  titleStyle?: StyleProp<TextStyle>
  /**
   * Gets the finished default drawing, so it can wrap that or draw something else with the same
   * style and colour.
   */
  icon?: (context: {defaultNode: ReactNode; iconStyle: PictureStyle; iconColor: string}) => ReactNode
}

export function CopyAddressIcon(props: CopyAddressIconProps) {
  const {ref, address, onToastSucess, style, label, title, titleStyle, icon} = props
  const {t} = useTranslation()
  const colors = useThemeColors()
  const iconColor = props.color ?? colors['neutral-foot']
  const drawing = <RcIconCopyCC color={iconColor} width={16} height={16} style={style} />

  // The confirmation waits for `copyText`: if that rejects, neither the callback nor the toast
  // runs.
  const copy = useAction(async (text: string) => {
    await copyText(text)
    if (onToastSucess) onToastSucess({address: text})
    else toastCopyAddressSuccess(text)
  })
  function doCopy(event?: GestureResponderEvent) {
    // Leaves before `stopPropagation`, so without an address the event goes on to whatever is
    // around the icon.
    if (!address) return
    event?.stopPropagation()
    void copy.run(address)
  }
  // Without a list of dependencies the handle is renewed on every render, so it copies the current
  // address and not that of the first render.
  useImperativeHandle(ref, () => ({doCopy}))

  // Screen readers hear the title if there is one, else `label`, else the translated default.
  return (
    <TouchableView
      aria-label={title ?? label ?? t('page.receive.copyAddress')}
      hitSlop={15}
      onPress={doCopy}
      style={[style, title ? styles.withTitle : null]}
    >
      {icon ? icon({defaultNode: drawing, iconStyle: style, iconColor}) : drawing}
      {title ? <Text style={titleStyle}>{title}</Text> : null}
    </TouchableView>
  )
}

/**
 * Uses the imported `t`, not the hook's, because it runs outside rendering. Without an address the
 * toast has just its first line.
 */
export function toastCopyAddressSuccess(address?: string): void {
  const text = address ? `${t('global.copied')}\n${spellAddress(address)}` : t('global.copied')
  toast.success(({textStyle}) => <SpokenText style={textStyle}>{text}</SpokenText>)
}

const styles = StyleSheet.create({
  withTitle: {flexDirection: 'row', alignItems: 'center', gap: 6},
})
