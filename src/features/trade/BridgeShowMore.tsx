/*
 * Lays out the details of a quote around a header that folds them. Folded, and once loading is
 * over, it puts the price impact above the header, joined by the slippage and gas lines when these
 * are flagged. Unfolded, the lines stand below the header together with the source, the fee and
 * the optional MEV switch. The parent owns the open state, while the choice to show the impact's
 * breakdown is kept here.
 */
import {useEffect, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {useDirectSignGas} from '@/core/trade/useDirectSignGas'
import {AppSwitch2024} from '@/ui/components/AppSwitch2024'
import {Text} from '@/ui/components/Text'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {FERNO_FEE_RATE} from './fee/feeRates'
import {BridgeSlippage, type BridgeSlippageProps} from './panel/BridgeSlippage'
import {DetailRow} from './panel/DetailRow'
import {DirectSignGasInfo} from './panel/DirectSignGasInfo'
import {type Fold, FoldHeader} from './panel/FoldHeader'
import {getPanelStyles} from './panel/getPanelStyles'
import {PriceImpactBlock, type TradedAmounts} from './panel/PriceImpactBlock'
import {SourceLine, type SourceLineProps} from './panel/SourceLine'

export interface BridgeShowMoreProps extends Fold, TradedAmounts, SourceLineProps, BridgeSlippageProps {
  /** The account signs without an approval sheet, so its gas is shown here. */
  supportDirectSign: boolean
  openFeePopup: () => void
  /**
   * The two members below reach the screen only when this is true.
   */
  showMEVGuardedSwitch?: boolean
  originPreferMEVGuarded?: boolean
  switchPreferMEV?: (isPreferred: boolean) => void
}

const SLIPPAGE_QUIET_MS = 50

/** The details of a swap's or a bridge's quote. Folded, it keeps the lines that need a look above its header. */
export function BridgeShowMore(props: BridgeShowMoreProps) {
  const {open, setOpen, quoteLoading, slippage, fromToken, supportDirectSign} = props
  const [showsBreakdown, setShowsBreakdown] = useState(false)
  // A name or a logo alone is enough to count as a quote.
  const noQuote = !props.sourceName && !props.sourceLogo
  // The same object feeds the hook and the gas line, so the decision to pin the line rests on the
  // inputs that the line itself shows. Without a `fromToken` there is no chain to pay gas on, and
  // direct signing counts as off.
  const gasHost = {
    supportDirectSign: supportDirectSign && Boolean(fromToken),
    loading: quoteLoading,
    noQuote,
    chainServeId: fromToken?.chain ?? '',
  }
  const pinsGas = useDirectSignGas(gasHost).needsAttention
  // Low and high slippage share one flag, so a jump straight from low to high leaves it true and
  // does not restart the wait.
  const pinsSlippage = useSteadyFlag(slippage.isSlippageLow || slippage.isSlippageHigh)

  // Folding moves this block to another place in the tree, which mounts it anew. Its breakdown
  // flag therefore lives in the parent component and survives the move.
  const impact = !quoteLoading && !noQuote && (
    <PriceImpactBlock
      trade={props}
      isUnfolded={open}
      showsBreakdown={showsBreakdown}
      onToggle={() => setShowsBreakdown(!showsBreakdown)}
    />
  )
  return (
    <View>
      {!open && !quoteLoading && (
        <View>
          {impact}
          {pinsSlippage && <BridgeSlippage {...props} />}
          {pinsGas && <DirectSignGasInfo {...gasHost} />}
        </View>
      )}
      <FoldHeader open={open} setOpen={setOpen} />
      {open && (
        <View>
          {impact}
          <SourceLine {...props} />
          <BridgeSlippage {...props} />
          <DirectSignGasInfo {...gasHost} />
          <FeeLine {...props} />
          {props.showMEVGuardedSwitch && <MevLine {...props} />}
        </View>
      )}
    </View>
  )
}

/** Follows the flag once it has stopped changing, so that the panel does not flicker. */
function useSteadyFlag(flag: boolean): boolean {
  // It starts as false, so even a flag that is true at mount pins its line only after the wait.
  const [steady, setSteady] = useState(false)
  // Each change cancels the running timer and starts a new one of 50 ms. A flag that turns true
  // and goes back to false 20 ms later never shows up in `steady`. The cleanup also stops the
  // timer on unmount.
  useEffect(() => {
    const timer = setTimeout(() => setSteady(flag), SLIPPAGE_QUIET_MS)
    return () => clearTimeout(timer)
  }, [flag])
  return steady
}

function FeeLine({type, isWrapToken, openFeePopup}: BridgeShowMoreProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle: getPanelStyles})
  // Both conditions are needed: a bridge shows the rate even with `isWrapToken` set. A free row
  // gets no press handler, so the fee popup cannot be opened from it.
  const isFree = type === 'swap' && isWrapToken
  return (
    <DetailRow label={t('page.swap.fernoFee.title')} onPress={isFree ? undefined : openFeePopup}>
      <Text style={isFree ? styles.muted : styles.value}>
        {isFree ? t('page.swap.no-fees-for-wrap') : FERNO_FEE_RATE}
      </Text>
    </DetailRow>
  )
}

function MevLine({originPreferMEVGuarded, switchPreferMEV}: BridgeShowMoreProps) {
  const {t} = useTranslation()
  const label = t('page.swap.preferMEV')
  return (
    <DetailRow label={label}>
      <AppSwitch2024 aria-label={label} value={originPreferMEVGuarded} onValueChange={switchPreferMEV} />
    </DetailRow>
  )
}
