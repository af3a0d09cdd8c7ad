/*
 * Shows the cost part of the gas line: a native amount with its dollar value, the charge to the
 * gas account, or a failure text. GasCost works out the native texts first and picks the variant
 * by gasMethod. The security finding for costly gas is handled apart from that: it adds a tag
 * beside whichever variant is shown, and its level colours the dollars of the native one.
 */
import {BigNumber} from 'bignumber.js'
import {useEffect, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {COSTLY_GAS_RULE} from '@/core/actions/security/findingKey'
import {useApprovalSecurityEngine} from '@/core/actions/security/useApprovalSecurityEngine'
import {formatGasHeaderUsdValue, formatGasUsdText} from '@/core/foundation/format/amounts'
import {calcGasEstimated} from '@/core/foundation/format/time'
import {canEstimateL1Fee} from '@/core/gas/explainGas'
import {InfoTip} from '@/features/actions/InfoTip'
import {SecurityListItemTag} from '@/features/actions/SecurityListItem'
import {CustomSkeleton} from '@/ui/components/CustomSkeleton'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {GasAccountCostTip} from '../GasAccountCostTip'
import {costTexts} from './costTexts'
import type {ReadyGasSelectorProps} from './GasSelectorProps'

/** The middle of the gas line: what the transaction costs whoever pays. */
export function GasCost(props: ReadyGasSelectorProps) {
  const {styles} = useTheme2024({getStyle})
  const {init, currentTx} = useApprovalSecurityEngine()
  // Runs on mount and again if init changes identity. Its return value goes to React as the
  // effect's cleanup, so init should return a function or nothing.
  useEffect(() => init(), [init])
  const finding = props.engineResults?.find(({id}) => id === COSTLY_GAS_RULE)
  // Once the rule is among the processed ones, the dollars lose their warning colour. The tag does
  // not depend on this and stays.
  const alarm = currentTx.processedRules.includes(COSTLY_GAS_RULE) ? undefined : finding?.level
  // Without a result the failure text appears for the gas account too, although AccountCost does
  // not use these texts.
  const cost = costTexts(props, props.selectedGas.price)

  return (
    <View style={styles.row}>
      {!cost && <CostFailure />}
      {cost &&
        (props.gasMethod === 'gasAccount' ? (
          <AccountCost {...props} />
        ) : (
          <NativeCost {...props} {...cost} alarm={alarm} />
        ))}
      {finding && (
        <View style={styles.tag}>
          <SecurityListItemTag id={COSTLY_GAS_RULE} engineResult={finding} right={0} />
        </View>
      )}
    </View>
  )
}

function CostFailure() {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return <Text style={styles.failure}>{t('page.signTx.failToFetchGasCost')}</Text>
}

type NativeCostProps = ReadyGasSelectorProps & {usd: string; amount: string; alarm: string | undefined}

function NativeCost({chain, gasMethod, selectedGas, usd, amount, alarm}: NativeCostProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  // Belongs to this component, so changing to the gas account and back shows the amount again.
  const [showsTime, setShowsTime] = useState(false)
  // A press swaps the amount for the estimated time, but only where there is no choice of gas
  // method. The tip about estimates needs both conditions: a chain marked needEstimateGas, and no
  // way to estimate its L1 fee.
  return (
    <>
      <TouchableView onPress={gasMethod ? undefined : () => setShowsTime(!showsTime)} style={styles.cost}>
        <Text style={[styles.usd, alarm === 'danger' && styles.danger, alarm === 'warning' && styles.warning]}>
          {usd}
        </Text>
        <Text style={styles.amount}>
          {showsTime ? calcGasEstimated(selectedGas.estimated_seconds, t) : `~${amount}`}
        </Text>
      </TouchableView>
      {chain.needEstimateGas && !canEstimateL1Fee(chain) && <InfoTip tip={t('page.signTx.l2GasEstimateTooltip')} />}
    </>
  )
}

/** Without a reply the cost is not known, which is not the same as free. */
function AccountCost({gasAccountCost, isGasCostLoading}: ReadyGasSelectorProps) {
  const {styles} = useTheme2024({getStyle})
  // Loading is checked before the missing cost, so the failure text does not appear while a reply
  // is still awaited.
  const cost = gasAccountCost?.gas_account_cost
  if (isGasCostLoading) return <CustomSkeleton style={styles.loading} />
  if (!cost) return <CostFailure />
  // Adds the estimated transaction cost and the gas cost, each taken as zero if absent; total_cost
  // appears only in the tip. BigNumber adds in decimal, so 0.1 and 0.2 give 0.3 and not
  // 0.30000000000000004. The dollar sign is removed below because the unit is written out: "$0.02"
  // turns into "~0.02 USD".
  const sum = new BigNumber(cost.estimate_tx_cost ?? 0).plus(cost.gas_cost ?? 0)
  return (
    <GasAccountCostTip cost={cost} style={styles.shrinking}>
      <View style={styles.cost}>
        <Text style={styles.usd}>{formatGasHeaderUsdValue(sum)}</Text>
        <Text style={styles.amount}>{`~${formatGasUsdText(sum).replace('$', '')} USD`}</Text>
      </View>
    </GasAccountCostTip>
  )
}

/**
 * danger and warning set just a colour and must follow usd in the style array to override its own.
 * The row takes the free width of the gas line, and flexShrink lets the cost give way to the tag,
 * whose width is fixed.
 */
const getStyle = createGetStyles2024(({colors, colors2024}) => ({
  row: {flex: 1, flexDirection: 'row', alignItems: 'center'},
  shrinking: {flexShrink: 1},
  // On a narrow phone the amount goes below the dollars. Neither is cut off.
  cost: {
    flexShrink: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    alignContent: 'center',
    columnGap: 6,
    minHeight: 44,
  },
  usd: {...roundedFont(16, '700', 20), color: colors2024['brand-default']},
  danger: {color: colors2024['red-default']},
  warning: {color: colors2024['orange-default']},
  amount: {...roundedFont(14, '500', 18), flexShrink: 1, color: colors2024['neutral-foot']},
  failure: {...roundedFont(14, '700', 18), flexShrink: 1, color: colors2024['orange-default']},
  loading: {width: 110, height: 20, backgroundColor: colors['neutral-line']},
  tag: {width: 26, height: 20, marginLeft: 8},
}))
