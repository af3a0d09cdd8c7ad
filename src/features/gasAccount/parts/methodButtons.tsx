/*
 * Provides the two buttons that start a deposit, one for tokens and one for the store of the
 * current platform. Both are built on one two-line button with a main line and a note beneath it.
 * The store's texts are picked by operating system, while the note for tokens depends on the
 * account and on payments still to be credited.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {useGasAccountInfo} from '@/core/gasAccount/useGasAccountInfo'
import {useUncreditedPayments} from '@/core/gasAccount/useUncreditedPayments'
import {osName} from '@/platform/os'
import {Button, type ButtonProps} from '@/ui/components/Button'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

export type DepositMethod = 'token' | 'pay'

/**
 * Callers control just the state and the press; texts and colours are decided here.
 */
type MethodButtonProps = Pick<ButtonProps, 'disabled' | 'loading' | 'onPress'>

/**
 * Keyed by what `osName` returns. `mark` is shown as it stands, whereas `fee` is the last part of
 * a translation key, so renaming it means renaming the translation too.
 */
export const STORE_TEXTS = {
  ios: {mark: 'Apple Pay', title: 'title', fee: 'applePayFeeDesc'},
  android: {mark: 'Google Pay', title: 'titleAndroid', fee: 'googlePayFeeDesc'},
} as const

/** What speaks for tokens. One purchase in a store ends the withdrawals of all that is in the gas account. */
export function useTokenNote(): string {
  const {t} = useTranslation()
  const account = useGasAccountInfo().value?.account
  // `has_iap_order` comes with the account info, so it can lag behind a purchase. The uncredited
  // payments fill that gap; those that are not purchases do not count. Either sign is enough for
  // the note without withdrawals, and while the info is still missing the pending purchase alone
  // decides.
  const isBuying = useUncreditedPayments().some(({isPurchase}) => isPurchase)
  return t(`page.gasAccount.depositPopup.${account?.has_iap_order || isBuying ? 'noExtraFee' : 'desc'}`)
}

export function TokenButton(props: MethodButtonProps) {
  const {t} = useTranslation()
  return <TwoLineButton {...props} line={t('component.gasAccount.depositWithToken')} note={useTokenNote()} />
}

/** `isFinal` is for the button that starts the payment: it shows the store's name alone. */
export function StoreButton({isFinal, ...props}: MethodButtonProps & {isFinal?: boolean}) {
  const {t} = useTranslation()
  const {styles, isLight} = useTheme2024({getStyle})
  // For example, on iOS the last button reads "Apple Pay" alone, and the earlier one puts the
  // translated deposit text before it. The black background is for an enabled button in the light
  // theme; otherwise no colour is passed.
  const {mark, fee} = STORE_TEXTS[osName()]
  return (
    <TwoLineButton
      {...props}
      line={isFinal ? mark : `${t('component.gasAccount.depositWithPay')} ${mark}`}
      note={t(`page.gasAccount.depositPopup.${fee}`)}
      buttonStyle={isLight && !props.disabled && styles.black}
    />
  )
}

function TwoLineButton({line, note, buttonStyle, ...button}: ButtonProps & {line: string; note: string}) {
  const {styles} = useTheme2024({getStyle})
  // Font scaling is capped so that large system fonts still fit the box. The main line is cut to
  // one line, but the note may wrap, and the button grows with it.
  const title = (
    <View style={styles.lines}>
      <Text maxFontSizeMultiplier={MAX_SCALE_IN_BOX} numberOfLines={1} style={styles.line}>
        {line}
      </Text>
      <Text maxFontSizeMultiplier={MAX_SCALE_IN_BOX} style={styles.note}>
        {note}
      </Text>
    </View>
  )
  // The explicit label is given while loading, so that the button keeps a name then. Otherwise the
  // two texts speak for themselves.
  return (
    <Button
      {...button}
      aria-label={button.loading ? line : undefined}
      title={title}
      buttonStyle={[styles.button, buttonStyle]}
    />
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  // Some languages need two lines for the note.
  button: {height: 'auto', minHeight: 60, paddingVertical: 8},
  black: {backgroundColor: colors2024['neutral-black']},
  lines: {alignItems: 'center', flexShrink: 1, paddingHorizontal: 8},
  line: {...roundedFont(18, '700', 22), color: colors2024['neutral-InvertHighlight']},
  note: {...roundedFont(13, '500', 17), textAlign: 'center', color: colors2024['neutral-InvertHighlight']},
}))
