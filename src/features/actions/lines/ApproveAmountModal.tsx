/*
 * Lets the person type another amount in a bottom sheet and hands it back as a decimal string in
 * token units. The outer component keeps the last accepted text, while the form inside holds the
 * text being edited and copies each accepted change outwards. Confirming reports the amount but
 * does not close the sheet; the caller does that through `visible`. Closing the sheet and pressing
 * cancel both end in `onCancel`.
 */
import {BigNumber} from 'bignumber.js'
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {ALLOWED_NUMBIC_INPUT, formatAmount, formatPrice, formatSpeicalAmount} from '@/core/foundation/format/amounts'
import {ellipsisOverflowedText} from '@/core/foundation/format/ellipsisOverflowedText'
import {BottomSheetInput} from '@/ui/classic/BottomSheetInput'
import {FooterButtonGroup} from '@/ui/classic/FooterButtonGroup'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {ControlledSheet} from '@/ui/sheets/ControlledSheet'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {LogoWithText} from '../values'

/**
 * Limits only the dollar estimate. The typed amount is not shortened.
 */
const LONGEST_ESTIMATE = 18

interface AmountFormProps {
  token: TokenItem
  /** In token units, like `balance`. */
  amount: string
  /**
   * Without it the button that fills in the balance is left out.
   */
  balance?: string
  /**
   * Gets the confirmed amount, which is above zero and written without an exponent.
   */
  onChange: (amount: string) => void
  onCancel: () => void
}

/** Asks for another amount to approve. What was typed is still there when it opens again. */
export function ApproveAmountModal({visible, amount, ...form}: AmountFormProps & {visible: boolean}) {
  const {t} = useTranslation()
  // Only the first `amount` is used as the start: useState ignores later ones, so a changed prop
  // does not overwrite what was typed.
  const [lastTyped, setLastTyped] = useState(amount)
  return (
    <ControlledSheet
      visible={visible}
      onClose={form.onCancel}
      title={t('page.signTx.tokenApprove.amountPopupTitle')}
      minHeight={300}
    >
      <AmountForm {...form} amount={lastTyped} onType={setLastTyped} />
    </ControlledSheet>
  )
}

function AmountForm(props: AmountFormProps & {onType: (text: string) => void}) {
  const {token, balance, onChange, onCancel, onType} = props
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  // State from outside a sheet reaches it one draw late, which makes the caret jump.
  const [text, setText] = useState(props.amount)
  // BigNumber reads an empty text or a lone dot as NaN, so both count as 0 here. Text such as
  // '0.5' passes unchanged.
  const amount = new BigNumber(text.replace(/^\.?$/, '0'))
  const estimate = ellipsisOverflowedText(formatPrice(amount.times(token.price)), LONGEST_ESTIMATE, true)

  // Normalises the text first, then drops the whole change if it fails the pattern or has more
  // decimals than the token. With 6 token decimals, '0.1234567' has 7 and is refused, and the
  // field keeps its former text. A press on the balance goes through the same check.
  function type(typed: string) {
    const newText = formatSpeicalAmount(typed)
    // '1.25' gives 2, and text without a dot has no second part and gives 0.
    const decimals = newText.split('.')[1]?.length ?? 0
    if (!ALLOWED_NUMBIC_INPUT.test(newText) || decimals > token.decimals) return
    // Both copies must change together: this one draws the field, the other is what the next
    // opening starts from.
    setText(newText)
    onType(newText)
  }

  // The balance label is rounded but the press uses the full value: 1.23456 is labelled from
  // 1.2346 and still fills in 1.23456. Confirming stays disabled until the amount is above 0, and
  // `toFixed()` without an argument avoids exponents for very large or small amounts.
  return (
    <>
      <View style={styles.field}>
        <BottomSheetInput
          aria-label={t('page.signTx.tokenApprove.amountPopupTitle')}
          inputMode="decimal"
          selectTextOnFocus
          value={text}
          onChangeText={type}
          addonBefore={<LogoWithText logo={token.logo_url} logoSize={20} logoRadius={10} />}
          addonAfter={<Text numberOfLines={1} style={[styles.note, styles.estimate]}>{`≈ $${estimate}`}</Text>}
        />
        {balance !== undefined && (
          <TouchableView onPress={() => type(balance)} style={styles.balance}>
            <Text style={[styles.note, styles.link]}>
              {`${t('global.Balance')}: ${formatAmount(new BigNumber(balance).dp(4))}`}
            </Text>
          </TouchableView>
        )}
      </View>
      <FooterButtonGroup disabled={!amount.gt(0)} onCancel={onCancel} onConfirm={() => onChange(amount.toFixed())} />
    </>
  )
}

const getStyles = createGetStyles(colors => ({
  field: {flexGrow: 1, paddingHorizontal: 20},
  note: {...roundedFont(13, '400', 16), color: colors['neutral-body']},
  // The amount that will be signed needs the room more.
  estimate: {maxWidth: 100},
  balance: {alignSelf: 'flex-start', justifyContent: 'center', minHeight: 44, maxWidth: '100%'},
  link: {textDecorationLine: 'underline'},
}))
