/*
 * Shows the gas of a trade as one line with its level and cost, from which a popover opens to
 * change them. The figures come from useDirectSignGas, and a placeholder line stands in until they
 * exist. A press on the value measures it and stores its rectangle in `anchor`, which both opens
 * the popover and places it; clearing `anchor` closes it again. What the shared atom holds is
 * drawn under the line.
 */
import {useAtomValue} from 'jotai'
import {useRef, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {type LayoutRectangle, View} from 'react-native'
import {gasRelativeComponentAtom, type MiniApprovalGasState} from '@/core/signing/mini/directSignState'
import {type GasLineHost, useDirectSignGas} from '@/core/trade/useDirectSignGas'
import {GasAccountCostTip} from '@/features/gas/GasAccountCostTip'
import {getGasLevelI18nKey} from '@/features/gas/gasLevels'
import {Skeleton} from '@/ui/components/Skeleton'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {DetailRow, FoldingValue} from './DetailRow'
import {chosenCostText} from './gasCostText'
import {getPanelStyles} from './getPanelStyles'
import {ShowMoreGasSelectModal} from './ShowMoreGasSelectModal'

/** The gas line of an account that signs without an approval sheet, and so sees its gas nowhere else. */
export function DirectSignGasInfo(host: GasLineHost) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle: getPanelStyles})
  const {gas, hasFailed} = useDirectSignGas(host)
  const offers = useAtomValue(gasRelativeComponentAtom)
  // It outlives the figures, so that a popover comes back after quotes were refreshed under it.
  const [anchor, setAnchor] = useState<LayoutRectangle>()
  // Both early returns stand after the hooks, because React needs the same hooks in the same order
  // on each render.
  if (!host.supportDirectSign) return null
  if (!gas) return <UnknownGas {...host} hasFailed={hasFailed} />

  const label = <Text style={styles.label}>{t('page.approvals.gasFee')}</Text>
  // Holds the cost itself or something falsy, so the label gets its tip only when the gas account
  // pays and its cost is known.
  const accountCost = gas.gasMethod === 'gasAccount' && gas.gasAccountCost
  return (
    <View>
      <View style={styles.row}>
        {accountCost ? <GasAccountCostTip cost={accountCost}>{label}</GasAccountCostTip> : label}
        <GasValue gas={gas} isOpen={Boolean(anchor)} onOpen={setAnchor} />
      </View>
      {offers}
      {anchor && <ShowMoreGasSelectModal gas={gas} layout={anchor} onCancel={() => setAnchor(undefined)} />}
    </View>
  )
}

function UnknownGas({loading, noQuote, hasFailed}: GasLineHost & {hasFailed: boolean}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle: getPanelStyles})
  // `loading` outranks a failure, so a new attempt shows the skeleton even while `hasFailed` is
  // still true. After loading, a missing quote outranks a failure too: with both set the line
  // reads "-", and the error text is left for a quote whose gas could not be found.
  const isComing = loading || (!noQuote && !hasFailed)
  return (
    <DetailRow label={t('page.approvals.gasFee')}>
      {isComing ? (
        <Skeleton width={100} height={20} />
      ) : (
        <Text style={styles.muted}>{noQuote ? '-' : t('page.signTx.failToFetchGasCost')}</Text>
      )}
    </DetailRow>
  )
}

interface GasValueProps {
  gas: MiniApprovalGasState
  isOpen: boolean
  onOpen: (layout: LayoutRectangle) => void
}

function GasValue({gas, isOpen, onOpen}: GasValueProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle: getPanelStyles})
  // Needed for measuring: the answer arrives in a callback, in window coordinates, which the
  // popover compares with the size of the window. With an empty ref a press does nothing.
  const button = useRef<View>(null)
  const level = t(getGasLevelI18nKey(gas.selectedGas.level))
  // Shared by the visible value and the spoken label, so both name the same cost.
  const cost = chosenCostText(gas)
  return (
    <TouchableView
      ref={button}
      aria-label={`${t('page.approvals.gasFee')}: ${level} ${cost}`}
      aria-expanded={isOpen}
      disabled={gas.isDisabledGasPopup}
      // Measured at the press, because the form scrolls.
      onPress={() => button.current?.measureInWindow((x, y, width, height) => onOpen({x, y, width, height}))}
      style={styles.values}
    >
      <View style={styles.tag}>
        <Text style={styles.tagText}>{level}</Text>
      </View>
      <FoldingValue text={cost} isOpen={isOpen} isAlarming={gas.disabledProcess} />
    </TouchableView>
  )
}
