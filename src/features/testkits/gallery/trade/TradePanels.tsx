/*
 * Shows the expandable panel of the swap, bridge, wrap and send forms in several states, with the
 * fee popups they open. Slippage and popup visibility come from the app's own hooks, while tokens,
 * amounts and quotes are samples. A local wrapper fills in the props the sections share. Gas data
 * goes another way: a hook publishes it to a shared atom while the gallery is mounted.
 */
import {useSetAtom} from 'jotai'
import {useEffect, useState} from 'react'
import type {GasMethod} from '@/core/gasAccount/useGasAccountTxsCheck'
import {miniApprovalGasAtom} from '@/core/signing/mini/directSignState'
import {DEX_LIST} from '@/core/swap/dexCatalogue'
import {useFernoFeeVisible, useSetSettingVisible, useSettingVisible} from '@/core/trade/feePopupState'
import {useBridgeSlippage, useSlippage} from '@/core/trade/useSlippage'
import {BridgeShowMore, type BridgeShowMoreProps} from '@/features/trade/BridgeShowMore'
import {FernoFeePopup} from '@/features/trade/FernoFeePopup'
import {ShowMoreOnSend} from '@/features/trade/ShowMoreOnSend'
import {toast} from '@/ui/toast/toast'
import {Section} from '../Section'
import {coin, dollar, gasLevels, normalGas} from './tradeSamples'

/**
 * An index past the end of the list gives `undefined`, which is why the uses below have `?.` and a
 * fallback.
 */
const dex = DEX_LIST[2]

export function TradePanels() {
  useSampleGas()
  const swapSlippage = useSlippage()
  const bridgeSlippage = useBridgeSlippage()
  const [swapFee, setSwapFee] = useFernoFeeVisible()
  const showsBridgeFee = useSettingVisible()
  const setShowsBridgeFee = useSetSettingVisible()
  // Shared by the swap, wrap and loading panels, so all three open the same popup and follow the
  // same slippage.
  const swap = {
    slippage: swapSlippage,
    openFeePopup: () => setSwapFee({visible: true, dexName: dex?.id, dexFeeDesc: 'The aggregator takes 0.1% itself'}),
  }
  // `as const` keeps `type` as the literal `'bridge'`; widened to `string` it would no longer fit
  // the panel's props.
  const bridge = {type: 'bridge', slippage: bridgeSlippage, openFeePopup: () => setShowsBridgeFee(true)} as const
  return (
    <>
      <Section title="Swap panel">
        <Panel {...swap} toAmount={2200} recommendValue={0.005} showMEVGuardedSwitch />
      </Section>
      <Section title="Bridge panel">
        <Panel {...bridge} isBestQuote={false} open={false} />
      </Section>
      <Section title="Send panel, with costly gas">
        <ShowMoreOnSend chainServeId="bsc" canSubmit canDirectSign />
      </Section>
      <Section title="Wrap panel">
        <Panel {...swap} isWrapToken sourceName="Wrap Contract" sourceLogo={coin.logo_url} supportDirectSign={false} />
      </Section>
      <Section title="Loading panel">
        <Panel {...swap} quoteLoading />
      </Section>
      <FernoFeePopup {...swapFee} onClose={() => setSwapFee({visible: false})} />
      <FernoFeePopup type="bridge" visible={showsBridgeFee} onClose={() => setShowsBridgeFee(false)} />
    </>
  )
}

/**
 * Each section must supply slippage and a way to open the fee popup; `Panel` has defaults for the
 * rest.
 */
type PanelProps = Partial<BridgeShowMoreProps> & Pick<BridgeShowMoreProps, 'slippage' | 'openFeePopup'>

/**
 * `open` is taken out of the props and only seeds the state. Left among them, it would be spread
 * over the state below and the panel could never be folded or unfolded. The spread comes last so
 * that a section's own values beat the defaults, as `type: 'bridge'` beats `swap`.
 */
function Panel({open: startsOpen = true, ...props}: PanelProps) {
  const [open, setOpen] = useState(startsOpen)
  const [prefersMev, setPrefersMev] = useState(false)
  return (
    <BridgeShowMore
      {...{open, setOpen}}
      type="swap"
      sourceName={dex?.name ?? ''}
      sourceLogo={dex?.logo ?? ''}
      isBestQuote
      openQuotesList={() => toast.show('The list of quotes')}
      fromToken={coin}
      toToken={dollar}
      amount="1"
      toAmount={2490}
      quoteLoading={false}
      supportDirectSign
      originPreferMEVGuarded={prefersMev}
      switchPreferMEV={setPrefersMev}
      {...props}
    />
  )
}

/**
 * There is no entry for `custom`, so its cost falls back to an empty text.
 */
const COSTS: Partial<Record<string, string>> = {slow: '$1.89', normal: '$2.59', fast: '$3.88'}

/** Takes the place of the transaction that a form prepares ahead. The coin does not cover the fastest level. */
function useSampleGas() {
  const publish = useSetAtom(miniApprovalGasAtom)
  const [selectedGas, setSelectedGas] = useState(normalGas)
  const [gasMethod, setGasMethod] = useState<GasMethod>('native')
  // Publishes a whole new object whenever the level or the payment method changes, since the flags
  // and cost text are derived from both.
  useEffect(() => {
    // Picking `fast` while paying natively gives true, which blocks the process and shows the
    // level popup. Changing either the level or the method makes it false again.
    const cannotPay = gasMethod === 'native' && selectedGas.level === 'fast'
    publish({
      gasList: gasLevels,
      selectedGas,
      // The sample `custom` level has price 0, so picking it leaves the selection as it was.
      externalPanelSelection: level => level.price > 0 && setSelectedGas(level),
      handleClickEdit: () => toast.show('The sheet for a custom price'),
      changedCustomGas: false,
      isDisabledGasPopup: false,
      gasMethod,
      loading: false,
      keep() {},
      onChangeGasMethod: setGasMethod,
      gasCostUsdStr: COSTS[selectedGas.level] ?? '',
      gasUsdList: COSTS,
      gasIsNotEnough: {fast: true},
      gasAccountCost: {estimate_tx_cost: 2.59, gas_cost: 0.12, total_cost: 3.09},
      gasAccountIsNotEnough: {slow: [false, '$2.2'], normal: [false, '$3.09'], fast: [false, '$4.4']},
      disabledProcess: cannotPay,
      showGasLevelPopup: cannotPay,
    })
    // Runs before each new publication and on unmount, so the shared atom does not keep sample gas
    // after the gallery is left.
    return () => publish(undefined)
  }, [publish, selectedGas, gasMethod])
}
