import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import type {WithdrawChain} from '@/core/foundation/api/records/gasAccount'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {ControlledSheet2024} from '@/ui/sheets/ControlledSheet2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {ChainIconImage} from '@/ui/tokens/ChainIconImage'
import {ChoiceList} from '../parts/ChoiceList'
import {Field} from '../parts/Field'
import {getSheetStyles} from '../parts/sheetStyles'
import {LimitHeads} from './LimitHeads'

interface DestinationChainProps {
  chain: WithdrawChain | undefined
  list: readonly WithdrawChain[]
  onSelect: (chain: WithdrawChain) => void
}

export function DestinationChain({chain, list, onSelect}: DestinationChainProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle: getSheetStyles})
  const [isOpen, setIsOpen] = useState(false)
  const height = useWindowDimensions().height * 0.9
  return (
    <>
      <Field
        label={t('page.gasAccount.withdrawPopup.destinationChain')}
        placeholder={t('page.gasAccount.withdrawPopup.selectChain')}
        disabled={!list.length}
        onPress={() => setIsOpen(true)}
      >
        {chain && <ChainName serverId={chain.chain_id} />}
      </Field>
      <ControlledSheet2024 visible={isOpen} onClose={() => setIsOpen(false)} height={height}>
        <ChoiceList
          title={t('page.gasAccount.withdrawPopup.selectDestinationChain')}
          listHeader={<LimitHeads of="destinationChain" />}
          rows={list}
          keyOf={({chain_id}) => chain_id}
          renderRow={row => (
            <TouchableView
              disabled={!row.withdraw_limit}
              style={[styles.field, layout.row, !row.withdraw_limit && layout.dimmed]}
              onPress={() => {
                onSelect(row)
                setIsOpen(false)
              }}
            >
              <ChainName serverId={row.chain_id} />
              <Text style={styles.value}>{`$${row.withdraw_limit || 0}`}</Text>
            </TouchableView>
          )}
        />
      </ControlledSheet2024>
    </>
  )
}

/** A chain that the wallet does not know goes by the service's id. */
function ChainName({serverId}: {serverId: string}) {
  const {styles} = useTheme2024({getStyle: getSheetStyles})
  const chain = useFindChain({serverId})
  return (
    <View style={styles.row}>
      <View aria-hidden>
        <ChainIconImage chainServerId={serverId} size={24} />
      </View>
      <Text style={styles.value}>{chain?.name ?? serverId}</Text>
    </View>
  )
}

const layout = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12},
  dimmed: {opacity: 0.3},
})
