import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import type {GasLevel} from '@/core/foundation/api/records/transactions'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {type GasChange, toGasChange} from '@/core/gas/fees'
import {pricedCustomLevel} from '@/core/gas/gasForm'
import {Skeleton} from '@/ui/components/Skeleton'
import {ControlledSheet} from '@/ui/sheets/ControlledSheet'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {GasIcon} from './gasIcons'
import {GasCost} from './selector/GasCost'
import {GasMenuButton} from './selector/GasMenuButton'
import {GasMethodSwitch} from './selector/GasMethodSwitch'
import type {GasSelectorProps, ReadyGasSelectorProps} from './selector/GasSelectorProps'
import {GasSheetForm} from './selector/GasSheetForm'

/** The gas line above the buttons of a transaction approval. Once it was ready, it stays while the approval works. */
export function GasSelectorHeader(props: GasSelectorProps) {
  const {isReady, disabled, chainId, tx, selectedGas} = props
  const chain = useFindChain({id: chainId})
  const [wasReady, setWasReady] = useState(isReady)
  if (isReady && !wasReady) setWasReady(true)

  if (wasReady && disabled) return null
  if (wasReady && chain && tx && selectedGas) return <GasLine {...props} {...{chain, tx, selectedGas}} />
  return (
    <View style={[styles.line, styles.loading]}>
      <Skeleton width={160} height={20} />
      <Skeleton width={72} height={32} borderRadius={16} />
    </View>
  )
}

function GasLine(props: ReadyGasSelectorProps) {
  const {chain, gasList, selectedGas, gasMethod, is1559, isDisabledGasPopup: isLocked, onChange} = props
  const {t} = useTranslation()
  const {colors2024} = useTheme2024()
  const [isEditing, setIsEditing] = useState(false)
  const hasCustomPrice = pricedCustomLevel(gasList, selectedGas) !== undefined

  function selectLevel(gas: GasLevel) {
    if (gas.level !== 'custom' || hasCustomPrice) onChange(toGasChange(gas))
  }

  function edit() {
    setIsEditing(true)
    void matomoRequestEvent({category: 'Transaction', action: 'EditGas', label: chain.serverId})
  }

  function confirm(gas: GasChange) {
    onChange(gas)
    setIsEditing(false)
  }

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
      <ControlledSheet
        visible={isEditing}
        onClose={() => setIsEditing(false)}
        title={t('page.signTx.gasSelectorTitle')}
        minHeight={is1559 ? 600 : 500}
      >
        <GasSheetForm {...props} onConfirm={confirm} />
      </ControlledSheet>
    </View>
  )
}

const styles = StyleSheet.create({
  line: {flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44},
  loading: {justifyContent: 'space-between'},
})
