/*
 * Edits a gas choice as a draft and hands it over only on Confirm. Cards, custom price and
 * priority fee all write to one `form` state through the helpers of `gasForm`, and `gasChangeOf`
 * turns that state into a gas change, or into nothing while it does not make one. The result feeds
 * the cost at the top, the priority fee field, the hardware notice and the Confirm button.
 * Alongside, the typed custom price is sent to `useCustomGasEstimate`, whose answer supplies the
 * waiting time on the custom card.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {formatTokenAmount} from '@/core/foundation/format/amounts'
import type {GasChange} from '@/core/gas/fees'
import {chooseCard, feeText, gasChangeOf, openGasForm, typeCustomGas, typeFee} from '@/core/gas/gasForm'
import {gweiToWei, weiToGwei, weiToTokens} from '@/core/gas/units'
import {useCustomGasEstimate} from '@/core/gas/useCustomGasEstimate'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {ConfirmFooter} from '../settings/ConfirmFooter'
import {costTexts} from './costTexts'
import {GasSelectContainer} from './GasSelectContainer'
import type {ReadyGasSelectorProps} from './GasSelectorProps'
import {PriorityFeeField} from './PriorityFeeField'

const NO_BREAK_SPACE = '\u00a0'

/** The content of the gas sheet. What is not confirmed goes with it. */
export function GasSheetForm(props: ReadyGasSelectorProps & {onConfirm: (gas: GasChange) => void}) {
  const {chain, tx, account, gasList, selectedGas, is1559, isHardware, isReady, gasPriceMedian, onConfirm} = props
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  // Filled once, on mount. Later changes to `gasList` or `selectedGas` do not overwrite what the
  // user has typed; a fresh start needs a new mount.
  const [form, setForm] = useState(() => openGasForm(gasList, selectedGas))
  // Follows the typed price, which is in gwei, while the estimate is asked for in wei.
  const {estimate, isLoading} = useCustomGasEstimate({chain, tx, account, price: gweiToWei(form.customGas)})
  // While there is no valid change, the cost falls back to the price of `selectedGas`, the
  // priority fee is read-only and Confirm is disabled.
  const change = gasChangeOf(form)
  const balance = formatTokenAmount(weiToTokens(props.nativeTokenBalance), 4, true)

  function confirm() {
    if (!change) return
    // The market's time and base fee belong to the typed price, so they are merged only into a
    // custom choice. A listed level, or a custom one whose estimate is missing, is confirmed as
    // `change` stands.
    const market = form.isSelectCustom && estimate
    onConfirm(market ? {...change, estimated_seconds: market.estimated_seconds, base_fee: market.base_fee} : change)
  }

  return (
    <>
      <View style={styles.body}>
        <Cost {...props} price={(change ?? selectedGas).price} />
        <Text style={styles.label}>{t('page.signTx.gasPriceTitle')}</Text>
        <GasSelectContainer
          gasList={gasList}
          selectedLevel={form.isSelectCustom ? 'custom' : form.level.level}
          panelSelection={level => setForm(now => chooseCard(now, level))}
          customGas={form.customGas}
          handleCustomGasChange={text => setForm(now => typeCustomGas(now, text))}
          isLoadingGas={isLoading}
          customGasEstimated={estimate?.estimated_seconds}
        />
        <View style={styles.facts}>
          <Fact label={t('page.signTx.myNativeTokenBalance')} value={`${balance} ${chain.nativeTokenSymbol}`} />
          {typeof gasPriceMedian === 'number' && (
            <Fact label={t('page.signTx.gasPriceMedian')} value={`${weiToGwei(gasPriceMedian)} Gwei`} />
          )}
        </View>
        {is1559 && (
          <PriorityFeeField
            value={feeText(form)}
            onChange={text => setForm(now => typeFee(now, text))}
            hasPrice={Boolean(change)}
          />
        )}
        {is1559 && isHardware && (!change || change.maxPriorityFee !== change.price) && (
          <Text style={styles.fact}>{t('page.signTx.hardwareSupport1559Alert')}</Text>
        )}
      </View>
      <ConfirmFooter disabled={!isReady || !change} onPress={confirm} />
    </>
  )
}

/**
 * Shows the fee in dollars and in the chain's token at the given price, or a failure text when
 * `costTexts` returns nothing. The estimate's own message and code are added only for version
 * "v2".
 */
function Cost(props: ReadyGasSelectorProps & {price: number}) {
  const {chain, gas, version, price} = props
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const cost = costTexts(props, price)
  if (!cost) {
    return (
      <View style={styles.cost}>
        <Text style={styles.failure}>{t('page.signTx.failToFetchGasCost')}</Text>
        {version === 'v2' && gas.error && (
          <Text numberOfLines={4} style={styles.reason}>{`${gas.error.msg} #${gas.error.code}`}</Text>
        )}
      </View>
    )
  }
  return (
    <View style={styles.cost}>
      <Text style={styles.usd}>{cost.usd}</Text>
      <View style={styles.amountLine}>
        <AssetAvatar logo={chain.nativeTokenLogo} size={16} />
        <Text style={styles.amount}>{cost.amount}</Text>
      </View>
    </View>
  )
}

/**
 * Keeps an amount and its unit on one line: the space in "1.5 ETH" becomes a no-break space. Only
 * the first space is replaced, so a symbol that contains spaces can still wrap there.
 */
function Fact({label, value}: {label: string; value: string}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <Text style={styles.fact}>
      {label}
      <Text style={styles.factValue}>{value.replace(' ', NO_BREAK_SPACE)}</Text>
    </Text>
  )
}

/**
 * At normal text size the two cost lines take 36 + 4 + 20 = 60, below the `minHeight` of 64, so
 * changing to the one-line failure text does not move the cards below.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  body: {flexGrow: 1, gap: 8, paddingHorizontal: 20, paddingBottom: 20},
  cost: {alignItems: 'center', justifyContent: 'center', gap: 4, minHeight: 64, marginBottom: 16},
  usd: {...roundedFont(28, '800', 36), color: colors2024['brand-default']},
  amountLine: {flexDirection: 'row', alignItems: 'center', gap: 6},
  amount: {...roundedFont(16, '500', 20), color: colors2024['neutral-body']},
  failure: {...roundedFont(18, '700', 22), textAlign: 'center', color: colors2024['orange-default']},
  reason: {...roundedFont(14, '500', 18), textAlign: 'center', color: colors2024['orange-default']},
  label: {...roundedFont(14, '500', 18), color: colors2024['neutral-body']},
  facts: {gap: 8, marginTop: 8},
  fact: {...roundedFont(14, '400', 18), color: colors2024['neutral-foot']},
  factValue: {...roundedFont(14, '700', 18), color: colors2024['neutral-title-1']},
}))
