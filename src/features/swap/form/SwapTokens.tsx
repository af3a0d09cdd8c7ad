import {useRef} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import type {SwapParams} from '@/core/foundation/navigation/RouteParams'
import type {SelectorToken} from '@/core/portfolio/selector/SelectorToken'
import type {SwapForm} from '@/core/swap/form/useTokenPair'
import {lossText} from '@/core/trade/tokenPriceImpact'
import {TokenSelect, type TokenSelectHandle} from '@/features/tokens/TokenSelect'
import {AmountBox} from '@/features/trade/AmountBox'
import {BridgeSwitchBtn} from '@/features/trade/BridgeSwitchBtn'
import {LowCreditModal} from '@/features/trade/LowCreditModal'
import {usePayTokenChoice} from '@/features/trade/usePayTokenChoice'
import {SilentTouchableView} from '@/ui/components/TouchableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {PercentSlider} from './PercentSlider'
import {useLowCreditWarning} from './useLowCreditWarning'

interface SwapTokensProps {
  account: Account | null
  form: SwapForm
  params: SwapParams
  isForMultipleAddress: boolean
  /** No aggregator serves the chain. */
  disabled: boolean
}

/** The card with what is paid and what is received. */
export function SwapTokens(props: SwapTokensProps) {
  const {form, params} = props
  const {styles} = useTheme2024({getStyle})
  const lowCredit = useLowCreditWarning(form.receive.token, params, form.refresh.isFocused)

  function exchange() {
    form.exchangeToken()
    lowCredit.warnOf(form.pay.token)
  }

  function receive(token: SelectorToken) {
    form.setReceiveToken(token)
    lowCredit.warnOf(token)
  }

  return (
    <View style={styles.card}>
      <PayBox {...props} />
      <View style={styles.seam}>
        <View style={styles.divider} />
        <BridgeSwitchBtn onPress={exchange} loading={form.quoteLoading} />
        <View style={styles.divider} />
      </View>
      <ReceiveBox {...props} onTokenChange={receive} />
      <LowCreditModal {...lowCredit.modal} />
    </View>
  )
}

function PayBox({account, form, isForMultipleAddress, disabled}: SwapTokensProps) {
  const {t} = useTranslation()
  const {pay, paid, pair} = form
  const multiScreen = isForMultipleAddress ? 'MultiSwap' : undefined
  const choose = usePayTokenChoice({account, multiScreen, setToken: form.setPayToken})

  return (
    <AmountBox
      testID="pay-amount"
      title={t('page.swap.from')}
      titleControl={
        <PercentSlider
          // No drag carries over to another token.
          key={`${pair.chain}-${pair.pay?.id}`}
          value={form.slider}
          onChange={form.onChangeSlider}
          disabled={disabled || !pair.pay}
        />
      }
      side={pay}
      tokenField={
        <TokenSelect
          type="swapFrom"
          token={pay.token}
          onTokenChange={choose}
          accountInScreen={account}
          chainId={form.chainInfo?.serverId}
        />
      }
      value={paid.amount}
      onValueChange={paid.handleAmountChange}
      inSufficient={paid.inSufficient}
      disabled={disabled}
    />
  )
}

function ReceiveBox({account, form, onTokenChange}: SwapTokensProps & {onTokenChange(token: SelectorToken): void}) {
  const {t} = useTranslation()
  const selector = useRef<TokenSelectHandle>(null)
  const {receive, currentProvider, question, quoteLoading} = form
  const received = currentProvider?.actualReceiveAmount

  function offerTokens() {
    if (!quoteLoading && !currentProvider) selector.current?.openTokenModal()
  }

  return (
    <SilentTouchableView onPress={offerTokens}>
      <AmountBox
        testID="receive-amount"
        title={t('page.swap.to')}
        side={receive}
        tokenField={
          <TokenSelect
            ref={selector}
            type="swapTo"
            token={receive.token}
            onTokenChange={onTokenChange}
            accountInScreen={account}
            chainId={form.chainInfo?.serverId}
            useSwapTokenList
            searchPlaceholder={t('component.TokenSelector.searchPlaceHolder1')}
          />
        }
        value={received ?? ''}
        loss={received && lossText(question?.payToken, question?.receiveToken, question?.payAmount, received)}
        valueLoading={quoteLoading}
      />
    </SilentTouchableView>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {marginBottom: 12, borderRadius: 20, backgroundColor: colors2024['neutral-bg-2']},
  // The button reaches into both boxes, and lies over them.
  seam: {flexDirection: 'row', alignItems: 'center', marginVertical: -20, zIndex: 1, pointerEvents: 'box-none'},
  divider: {flex: 1, height: 1, backgroundColor: colors2024['neutral-line']},
}))
