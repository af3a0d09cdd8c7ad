/*
 * Shows history pieces in states that are hard to reach with real transactions: purchases,
 * category icons, transaction statuses and addresses. The data is fixed except for the wallet's
 * accounts, which the address rows receive.
 */
import {View} from 'react-native'
import {useMyAccounts} from '@/core/accounts/list/useAccounts'
import {sampleToken} from '@/core/actions/samples/sampleAssets'
import {FRIEND} from '@/core/actions/samples/sampleParties'
import {HistoryItemCateType} from '@/core/database/HistoryItemCateType'
import type {BuyOrder} from '@/core/foundation/api/records/buy'
import {AddressItemInDetail} from '@/features/history/AddressItemInDetail'
import {BuyHistoryItem} from '@/features/history/BuyHistoryItem'
import {HistoryItemIcon} from '@/features/history/HistoryItemIcon'
import {HistoryItemTokenPrice} from '@/features/history/HistoryItemTokenPrice'
import {TxStatusItem} from '@/features/history/TxStatusItem'
import {Row, Section} from '../Section'

const DAI = sampleToken('DAI', 98.5)
const STATUSES = ['pending', 'success', 'failed'] as const

/**
 * The status doubles as the order's id, which keeps the three samples distinct. The creation time
 * of 0 is a fixed value, so the rows look the same on each run.
 */
const purchase = (status: BuyOrder['status']): BuyOrder => ({
  id: status,
  user_addr: FRIEND,
  status,
  create_at: 0,
  service_provider: {id: 'kiosk', name: 'Coin Kiosk', logo_url: ''},
  pay_usd_amount: 100,
  pay_currency_code: 'USD',
  receive_token: DAI,
  receive_chain_id: DAI.chain,
  receive_tx_id: '',
})

/** The pieces of a history that the local network's transactions do not show. */
export function HistoryRows() {
  const {accounts} = useMyAccounts()
  // The icons come from the enum's values, so a new category appears without a change here. A
  // wallet with no accounts falls back to `FRIEND`, and the last row passes a name where an
  // address is expected.
  return (
    <Section title="History rows">
      {STATUSES.map(status => (
        <BuyHistoryItem key={status} data={purchase(status)} />
      ))}
      <Row>
        {Object.values(HistoryItemCateType).map(type => (
          <HistoryItemIcon key={type} type={type} token={[DAI, DAI]} isInDetail />
        ))}
      </Row>
      <Row>
        <TxStatusItem status={1} isPending withText />
        <TxStatusItem status={1} withText />
        <TxStatusItem status={0} withText />
        <HistoryItemTokenPrice amount={98.5} singlePrice={1} />
      </Row>
      <View>
        <AddressItemInDetail address={accounts[0]?.address ?? FRIEND} accounts={accounts} />
        <AddressItemInDetail address="A provider with a long name" accounts={accounts} />
      </View>
    </Section>
  )
}
