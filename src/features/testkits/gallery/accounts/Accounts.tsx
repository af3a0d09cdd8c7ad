/*
 * Shows the selector, cards and dialogs for accounts, fed by the wallet's real list. The account
 * picked in the selector is also passed to each card as the last selected one, so a choice above
 * can be seen in the cards below.
 */
import {useState} from 'react'
import type {Account} from '@/core/accounts/Account'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {AccountSelector} from '@/features/accounts/AccountSelector'
import {AddressEmptyContainer} from '@/features/accounts/AddressEmptyContainer'
import {AddressItemEntry} from '@/features/accounts/AddressItemEntry'
import {AddressViewer} from '@/features/accounts/AddressViewer'
import {openAddAddressSheet, openNotMatterAddressDialog} from '@/features/accounts/addressSheets'
import {OtherAddressNav} from '@/features/accounts/OtherAddressNav'
import {useQrCodeModal} from '@/features/accounts/useQrCodeModal'
import {SAMPLE_ADDRESS as address} from '../../samples/sampleAccount'
import {Section} from '../Section'

/**
 * Handed out by position: a gain, a loss and no change. From the fourth account on the lookup
 * gives undefined, and spreading that adds no props.
 */
const CHANGES = [{changePercent: '12.50%'}, {changePercent: '3.07%', isLoss: true}, {changePercent: '0%'}]

/** With the accounts of the wallet that it runs in. Their menus act on that wallet. */
export function Accounts() {
  const {accounts} = useAccounts()
  // Undefined until the first choice, so both selector and cards also show their state without
  // one.
  const [chosen, setChosen] = useState<Account>()
  const qrCode = useQrCodeModal()
  // Cards are keyed by address and type together, because the address alone need not be unique in
  // the list.
  return (
    <>
      <Section title="Selector">
        <AccountSelector value={chosen} onChange={setChosen} />
      </Section>
      <Section title="Cards">
        {accounts.map((account, index) => (
          <AddressItemEntry
            key={`${account.address} ${account.type}`}
            account={account}
            lastSelectedAccount={chosen}
            {...CHANGES[index]}
          />
        ))}
        <AddressEmptyContainer />
      </Section>
      <Section title="Dialogs">
        <AddressViewer address={address} index={1} showIndex onClick={() => qrCode.show(address)} />
        <OtherAddressNav text="Add an address" onPress={openAddAddressSheet} />
        <OtherAddressNav text="Left out of the total" onPress={openNotMatterAddressDialog} />
      </Section>
    </>
  )
}
