/*
 * Decides whether the gas line of an approval shows a skeleton, the real controls or nothing. The
 * choice depends on the current props and on a local memory of having been ready once. The real
 * line is a separate component, so its gas choice hook runs only when chain, transaction and
 * selected gas are all present.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {CustomSkeleton} from '@/ui/components/CustomSkeleton'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {GasIcon} from './gasIcons'
import {GasCost} from './selector/GasCost'
import {GasMenuButton} from './selector/GasMenuButton'
import {GasMethodSwitch} from './selector/GasMethodSwitch'
import type {GasSelectorProps, ReadyGasSelectorProps} from './selector/GasSelectorProps'
import {useGasChoice} from './useGasChoice'

/** The gas line above the buttons of a transaction approval. Once it was ready, it stays while the approval works. */
export function GasSelectorHeader(props: GasSelectorProps) {
  const {isReady, disabled, chainId, tx, selectedGas} = props
  const chain = useFindChain({id: chainId})
  // Goes from false to true and never back, so a later isReady of false does not bring the
  // skeleton back by itself.
  const [wasReady, setWasReady] = useState(isReady)
  // Setting state during render makes React render again at once, before the skeleton could be
  // shown. The check of wasReady stops this from looping.
  if (isReady && !wasReady) setWasReady(true)

  // Before the first readiness a disabled line still shows the skeleton. Afterwards disabled hides
  // it altogether.
  if (wasReady && disabled) return null
  // The checks also narrow the types, and the narrowed values are passed after the props to
  // satisfy ReadyGasSelectorProps. If one of the three goes missing later, the skeleton returns.
  if (wasReady && chain && tx && selectedGas) return <GasLine {...props} {...{chain, tx, selectedGas}} />
  return <LoadingLine />
}

function LoadingLine() {
  const backgroundColor = useThemeColors()['neutral-line']
  return (
    <View style={[styles.line, styles.loading]}>
      <CustomSkeleton style={{width: 160, height: 20, backgroundColor}} />
      <CustomSkeleton style={{width: 72, height: 32, borderRadius: 16, backgroundColor}} />
    </View>
  )
}

function GasLine(props: ReadyGasSelectorProps) {
  const {chain, gasList, selectedGas, gasMethod, isDisabledGasPopup: isLocked} = props
  const {colors2024} = useTheme2024()
  const {hasCustomPrice, selectLevel, edit, sheet} = useGasChoice(props)

  return (
    <View style={styles.line}>
      {gasMethod ? (
        <GasMethodSwitch chain={chain} value={gasMethod} disabled={isLocked} onChange={props.onChangeGasMethod} />
      ) : (
        <GasIcon color={colors2024['neutral-foot']} />
      )}
      <GasCost {...props} />
      <GasMenuButton
        gasList={gasList}
        selectedGas={selectedGas}
        showCustomGasPrice={hasCustomPrice}
        disabled={isLocked}
        onSelect={selectLevel}
        onCustom={edit}
      />
      {sheet}
    </View>
  )
}

const styles = StyleSheet.create({
  line: {flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44},
  loading: {justifyContent: 'space-between'},
})
