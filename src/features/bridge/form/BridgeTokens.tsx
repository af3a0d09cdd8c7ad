/*
 * Draws the two sides of a transfer with the switch button between them. The pay side takes input:
 * its amount, token and chain are written back through the form's methods. The receive side lets
 * the person choose chain and token, while its amount is read from the selected quote. Neither
 * card keeps state of its own.
 */
import {BigNumber} from 'bignumber.js'
import {useTranslation} from 'react-i18next'
import {Keyboard, View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import type {BridgeForm} from '@/core/bridge/form/useBridge'
import {lossText} from '@/core/trade/tokenPriceImpact'
import {TokenSelect} from '@/features/tokens/TokenSelect'
import {AmountBox} from '@/features/trade/AmountBox'
import {BridgeSwitchBtn} from '@/features/trade/BridgeSwitchBtn'
import {MaxButton} from '@/features/trade/MaxButton'
import {usePayTokenChoice} from '@/features/trade/usePayTokenChoice'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {BridgeToTokenSelect} from './BridgeToTokenSelect'
import {ChainInfo} from './ChainInfo'

interface BridgeTokensProps {
  account: Account | null
  form: BridgeForm
  isForMultipleAddress: boolean
}

/** The card of what is paid and the card of what is received. */
export function BridgeTokens(props: BridgeTokensProps) {
  const {form} = props
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.cards}>
      <View style={styles.card}>
        <FromBox {...props} />
      </View>
      <BridgeSwitchBtn onPress={form.switchToken} loading={form.quoteLoading} style={styles.onSeam} />
      <View style={styles.card}>
        <ToBox {...props} />
      </View>
    </View>
  )
}

/**
 * The pay side. `pay` describes the token, while `paid` holds the amount that the person types.
 */
function FromBox({account, form, isForMultipleAddress}: BridgeTokensProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const {fromChain, pay, paid} = form
  // An unsupported chain blocks the amount and the Max button. The chain and token fields stay
  // open, as they are the way back to a chain that works.
  const disabled = !form.isSupportedChain
  // Undefined outside the screen for several addresses.
  const multiScreen = isForMultipleAddress ? 'MultiBridge' : undefined
  const onChangeToken = usePayTokenChoice({account, multiScreen, setToken: form.setFromToken})

  function takeAll() {
    Keyboard.dismiss()
    form.handleMax()
  }

  // Max is offered only while the amount is empty; once something is typed, its place goes to the
  // divider and the token.
  return (
    <AmountBox
      testID="pay-amount"
      title={t('page.bridge.From')}
      titleControl={
        <ChainInfo type="from" chainEnum={fromChain?.enum} account={account} onChange={form.switchFromChain} />
      }
      side={pay}
      tokenField={
        <View style={styles.tokenBox}>
          {!paid.amount && <MaxButton disabled={disabled} onPress={takeAll} />}
          <View style={styles.divider} />
          <TokenSelect
            type="bridgeFrom"
            token={pay.token}
            onTokenChange={onChangeToken}
            accountInScreen={account}
            chainId={fromChain?.serverId}
          />
        </View>
      }
      value={paid.amount}
      onValueChange={paid.handleAmountChange}
      inSufficient={form.inSufficient}
      disabled={disabled}
      isAmountFirst
    />
  )
}

/**
 * The receive side. It passes no `onValueChange`, since the amount follows from the quote and
 * cannot be typed.
 */
function ToBox({account, form}: BridgeTokensProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const {toChain, receive, question, selectedBridgeQuote: quote} = form
  // `toFixed()` without an argument writes all digits and no exponent: 0.00000001 stays as it is,
  // where `toString()` would give 1e-8 by default. Without a quote the value is empty.
  const value = quote ? new BigNumber(quote.to_token_amount).toFixed() : ''
  // The text shown differs from the value: it is the no-quote message if the form found none,
  // otherwise the amount, or '0' while the value is empty. The loss is reckoned from the question
  // and not from the input field, so that the amounts compared belong to the same request.
  return (
    <AmountBox
      testID="receive-amount"
      title={t('page.bridge.To')}
      titleControl={<ChainInfo type="to" chainEnum={toChain?.enum} account={account} onChange={form.switchToChain} />}
      side={receive}
      tokenField={
        <View style={styles.tokenBox}>
          <View style={styles.divider} />
          <BridgeToTokenSelect
            account={account}
            fromChainId={form.fromChain?.serverId}
            fromTokenId={form.pay.token?.id}
            chainId={toChain?.serverId}
            token={receive.token}
            onTokenChange={form.setToToken}
          />
        </View>
      }
      value={value}
      valueText={form.noQuote ? t('page.bridge.no-quote') : value || '0'}
      loss={quote && lossText(question?.fromToken, question?.toToken, question?.amount, value)}
      valueLoading={form.quoteLoading}
      isAmountFirst
    />
  )
}

/**
 * The negative margin of 16 draws each card towards the other, under the button. Without the
 * `zIndex` the second card, which is drawn later, would cover the button's lower part.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  cards: {marginBottom: 12},
  card: {minHeight: 148, justifyContent: 'flex-end', borderRadius: 20, backgroundColor: colors2024['neutral-bg-2']},
  // The button reaches into both cards, and lies over them.
  onSeam: {alignSelf: 'center', marginVertical: -16, zIndex: 1},
  tokenBox: {flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 44},
  divider: {width: 1, height: 26, backgroundColor: colors2024['neutral-line']},
}))
