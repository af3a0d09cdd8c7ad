/*
 * Shows the gas parts of an approval in fixed sample states, grouped into three gallery sections:
 * fee lines, settings and free-gas offers. The feature components are controlled, so small
 * wrappers here keep the chosen value in local state and pass it back in, which lets each sample
 * answer taps independently of the others. The sample data sits at module level and is shared,
 * while a choice lives only as long as its wrapper stays mounted.
 */
import {type ComponentProps, useState} from 'react'
import {View} from 'react-native'
import type {GasLevel} from '@/core/foundation/api/records/transactions'
import {explainGas} from '@/core/gas/explainGas'
import {toGasChange} from '@/core/gas/fees'
import {toQuantity} from '@/core/gas/units'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import type {SecurityEngineResult} from '@/core/securityEngine/SecurityRule'
import {BroadcastMode, type BroadcastModeValue} from '@/features/gas/BroadcastMode'
import {GasLessActivityToSign} from '@/features/gas/GasLessActivityToSign'
import {GasLessAnimatedWrapper} from '@/features/gas/GasLessAnimatedWrapper'
import {GasLessNotEnough} from '@/features/gas/GasLessNotEnough'
import {GasSelectorHeader} from '@/features/gas/GasSelectorHeader'
import {GasSelectorSkeleton} from '@/features/gas/GasSelectorSkeleton'
import {SignAdvancedSettings} from '@/features/gas/SignAdvancedSettings'
import {Button} from '@/ui/classic/Button'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {toast} from '@/ui/toast/toast'
import {SAMPLE_ADDRESS} from '../../samples/sampleAccount'
import {Section} from '../Section'

const {SimpleKeyring} = KEYRING_TYPE
const account = {address: SAMPLE_ADDRESS, type: SimpleKeyring, brandName: SimpleKeyring}

/**
 * Builds a level from the three fields that differ between samples. Prices are in wei, so 9e9 is 9
 * gwei, and the priority price is the same 1 gwei for each level.
 */
const level = (name: string, price: number, estimated_seconds: number): GasLevel => ({
  level: name,
  price,
  estimated_seconds,
  front_tx_count: 0,
  priority_price: 1e9,
})
const normal = level('normal', 12_345_678_901, 30)
/**
 * `normal` is also the initial selection in GasLine. The custom level starts at price 0 and gets a
 * real price only when GasLine puts the selected gas in its place.
 */
const levels = [level('slow', 9e9, 600), normal, level('fast', 18.5e9, 10), level('custom', 0, 0)]

const gasAccountCost = {
  balance_is_enough: true,
  chain_not_support: false,
  is_gas_account: true,
  gas_account_cost: {estimate_tx_cost: 0.65, gas_cost: 0.12, total_cost: 1.09},
}

/**
 * A finished verdict rather than input to a rule: the danger level is written here, not computed
 * from the value, so the warning appears whatever the line's own gas is.
 */
const costlyGas: SecurityEngineResult = {
  id: '1118',
  enable: true,
  level: 'danger',
  value: 1_200_000,
  valueDefine: {type: 'int'},
  valueDescription: 'page.securityEngine.rules.revokeGas',
  threshold: {},
}

/**
 * Each line departs from GasLine's defaults in just the props named here, so a new state needs
 * only its own difference. The gas account appears both with and without a cost, to show the line
 * before and after that figure is known.
 */
export function GasLines() {
  return (
    <Section title="Gas lines">
      <GasLine />
      <GasLine gasMethod="gasAccount" gasAccountCost={gasAccountCost} />
      <GasLine gasMethod="gasAccount" />
      <GasLine gasMethod="native" engineResults={[costlyGas]} />
      <GasLine gasMethod="native" isDisabledGasPopup />
      <GasLine version="v2" gas={{success: false, error: {code: 3000, msg: 'execution reverted'}}} />
      <GasLine isReady={false} />
      <GasLine gasMethod="native" is1559 isHardware gasAccountCost={gasAccountCost} />
    </Section>
  )
}

/**
 * `gasMethod` is taken out of the props and used only as a starting value. Left in the rest, it
 * would be spread over the state below, and switching the method would have no visible effect.
 */
function GasLine({gasMethod: firstMethod, ...props}: Partial<ComponentProps<typeof GasSelectorHeader>>) {
  const [gasMethod, setGasMethod] = useState(firstMethod)
  const [selectedGas, setSelectedGas] = useState(toGasChange(normal))
  // The selected gas replaces the list entry of the same level, so an edited custom price shows in
  // the list too. Costs are worked out for 21,000 gas at 2,500 per native token: the normal price
  // gives about 0.000259 ETH, or 0.65. The spread comes last so that a sample can override any
  // default above it, such as `isReady` or `gas`.
  return (
    <GasSelectorHeader
      isReady
      chainId={1}
      tx={{chainId: 1, from: account.address, nonce: '0x0'}}
      account={account}
      gasList={levels.map(gas => (gas.level === selectedGas.level ? selectedGas : gas))}
      selectedGas={selectedGas}
      onChange={setSelectedGas}
      is1559={false}
      gas={{success: true}}
      gasCalcMethod={gasPrice => explainGas({gasUsed: 21_000, gasPrice, nativeTokenPrice: 2500}, 0)}
      nativeTokenBalance="1234567890123456789"
      gasPriceMedian={11.2e9}
      gasMethod={gasMethod}
      onChangeGasMethod={setGasMethod}
      {...props}
    />
  )
}

export function GasSettings() {
  const colors = useThemeColors()
  return (
    <Section title="Gas settings">
      <View style={{gap: 12, padding: 12, backgroundColor: colors['neutral-bg-4']}}>
        <Broadcast chain="ETH" />
        <Broadcast chain="BSC" />
        <Advanced disableNonce />
        <Advanced disableNonce={false} />
        <GasSelectorSkeleton />
      </View>
    </Section>
  )
}

function Broadcast({chain}: {chain: string}) {
  const [value, setValue] = useState<BroadcastModeValue>({type: 'mev'})
  return <BroadcastMode value={value} onChange={setValue} chain={chain} account={account} />
}

function Advanced({disableNonce}: {disableNonce: boolean}) {
  // The setter is handed straight to `onChange`, so each change must carry both fields; a missing
  // one would be lost, since the state is replaced and not merged.
  const [{gasLimit, nonce}, setSettings] = useState({gasLimit: 31_500, nonce: 7})
  // The limit counts as changed by hand only while it differs from the initial 31,500, which is
  // 1.5 times the recommended 21,000. Keep the two 31,500s equal, or the sample opens as already
  // edited.
  return (
    <SignAdvancedSettings
      isReady
      gasLimit={toQuantity(gasLimit)}
      recommendGasLimit={toQuantity(21_000)}
      nonce={toQuantity(nonce)}
      recommendNonce="0x7"
      disableNonce={disableNonce}
      manuallyChangeGasLimit={gasLimit !== 31_500}
      onChange={setSettings}
    />
  )
}

const promotion = {
  theme_color: '#0b7a55',
  dark_color: '#17805d',
  before_click_text: 'The Guestbook pays for every greeting that is sent this week',
  button_text: 'Claim',
  after_click_text: 'The Guestbook pays your gas',
}

export function GasOffers() {
  return (
    <Section title="Gas offers">
      <GasLessNotEnough />
      <GasLessNotEnough canGotoUseGasAccount onChangeGasAccount={() => toast.show('The gas account pays')} />
      <FreeGas />
      <FreeGas config={promotion} />
    </Section>
  )
}

/**
 * One flag links the two parts: claiming in the first switches the second to its gasless look.
 * Nothing sets it back, so the offer stays claimed until the sample is mounted again. Without a
 * config there is no theme colour and the wrapper is told that gas is short.
 */
function FreeGas({config}: {config?: typeof promotion}) {
  const [isOn, setIsOn] = useState(false)
  return (
    <>
      <GasLessActivityToSign gasLessConfig={config} gasLessEnable={isOn} handleFreeGas={() => setIsOn(true)} />
      <GasLessAnimatedWrapper
        title="Sign"
        showOrigin={false}
        gasLess={isOn}
        gasLessThemeColor={config?.theme_color}
        isGasNotEnough={!config}
      >
        <Button title="Sign" height={48} onPress={() => toast.success('Signed')} />
      </GasLessAnimatedWrapper>
    </>
  )
}
