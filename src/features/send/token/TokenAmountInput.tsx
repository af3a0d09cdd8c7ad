/*
 * Draws the box where the amount is typed and the token is chosen, with the dollar value under the
 * one and the chain's name under the other. The form owns the amount: typed text goes to
 * form.setAmount and comes back as the field's value. A picked token passes through the check
 * first, and only if it was taken is the field asked to focus, which waits for open sheets to go.
 */
import {BigNumber} from 'bignumber.js'
import {useRef} from 'react'
import {useTranslation} from 'react-i18next'
import {type TextInput, View} from 'react-native'
import {formatUsdValue} from '@/core/foundation/format/amounts'
import type {SelectorToken} from '@/core/portfolio/selector/SelectorToken'
import type {SendTokenForm} from '@/core/send/useSendTokenForm'
import {TokenSelect} from '@/features/tokens/TokenSelect'
import {MaxButton} from '@/features/trade/MaxButton'
import {useAmountFontSize} from '@/features/trade/useAmountFontSize'
import {CustomSkeleton} from '@/ui/components/CustomSkeleton'
import {NumericInput} from '@/ui/components/NumericInput'
import {Text} from '@/ui/components/Text'
import {SilentTouchableView} from '@/ui/components/TouchableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {useFocusAfterSheets} from './useFocusAfterSheets'
import type {TokenCheck} from './useTokenCheck'

interface TokenAmountInputProps {
  form: SendTokenForm
  check: TokenCheck
  onMax: () => void
}

/** The amount with its value in dollars, and the token with its chain. */
export function TokenAmountInput({form, check, onMax}: TokenAmountInputProps) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  const input = useRef<TextInput>(null)
  const focus = useFocusAfterSheets(input)
  const {amount, token, record, chain} = form
  const isBusy = form.batch.isSubmitting
  // A gas choice that is loading hides the field only while it is empty, so a typed 1.5 stays in
  // view. An estimate of the gas hides it in either case.
  const isEstimating = form.isEstimatingGas || (!amount && form.reserveChoice.isLoading)
  const fontSize = useAmountFontSize(amount)

  async function pick(picked: SelectorToken) {
    // The check has already handed the token to the form when it resolves to true. On false the
    // person turned down the warning, and both the token and the focus stay as they were.
    if (await check.checkCexSupport(picked)) focus()
  }

  // A press on the left part focuses the field; the ref is null while the skeleton replaces it,
  // hence the optional call. MAX needs an empty amount, no submit or estimate under way, and a
  // balance above zero. That comparison gives a boolean, whereas a bare 0 would be drawn as text
  // outside a Text, which React Native rejects.
  return (
    <View style={styles.box}>
      <SilentTouchableView style={styles.entry} onPress={() => input.current?.focus()}>
        {isEstimating ? (
          <CustomSkeleton style={styles.placeholder} />
        ) : (
          <NumericInput
            ref={input}
            aria-label={t('page.sendNFT.SendAmount')}
            value={amount}
            onChangeText={form.setAmount}
            editable={token !== undefined && !isBusy}
            keyboardType="decimal-pad"
            inputMode="decimal"
            placeholder="0"
            placeholderTextColor={colors2024['neutral-foot']}
            allowFontScaling={false}
            style={[styles.field, {fontSize}]}
          />
        )}
        <Text numberOfLines={1} style={styles.dollars}>
          {dollarText(form)}
        </Text>
      </SilentTouchableView>
      <View style={styles.side}>
        <View style={styles.controls}>
          {!amount && !isBusy && !isEstimating && record && record.amount > 0 && <MaxButton onPress={onMax} />}
          <View style={styles.divider} />
          <TokenSelect
            token={token}
            accountInScreen={form.account}
            disableItemCheck={check.disableItemCheck}
            onTokenChange={pick}
          />
        </View>
        {chain && (
          <Text numberOfLines={1} style={styles.chain}>
            {chain.name}
          </Text>
        )}
      </View>
    </View>
  )
}

/**
 * Text that the form does not count as a number is taken as 0, which keeps NaN out of the line.
 */
function dollarText({amount, isNumber, token}: SendTokenForm): string {
  const count = new BigNumber(isNumber ? amount : 0)
  // An amount of 2 at a price of 1.5 sends 3 to the formatter. A token without a price sends 0,
  // while an amount of zero skips the formatter.
  return count.isZero() ? '≈$0' : `≈${formatUsdValue(count.times(token?.price ?? 0), 2)}`
}

/**
 * The skeleton's height of 36 with margins of 4 above and below equals the field's 44, so the box
 * does not jump when one replaces the other.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 16,
    borderRadius: 16,
    backgroundColor: colors2024['neutral-bg-2'],
  },
  entry: {flex: 1, minWidth: 0, paddingTop: 12, paddingBottom: 16},
  field: {...roundedFont(28, '700', 36), height: 44, padding: 0, color: colors2024['neutral-title-1']},
  placeholder: {
    width: 120,
    maxWidth: '100%',
    height: 36,
    marginVertical: 4,
    borderRadius: 18,
    backgroundColor: colors2024['neutral-line'],
  },
  dollars: {...roundedFont(14, '500', 18), color: colors2024['neutral-body']},
  side: {alignItems: 'flex-end', gap: 4},
  controls: {flexDirection: 'row', alignItems: 'center', gap: 10},
  chain: {...roundedFont(14, '500', 18), maxWidth: 140, color: colors2024['neutral-body']},
  divider: {width: 1, height: 28, backgroundColor: colors2024['neutral-line']},
}))
