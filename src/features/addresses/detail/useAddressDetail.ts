/*
 * Turns an account into what its detail shows: ready texts in one hook, and the value and handler
 * of each switch in the other. The components only lay these out.
 */
import type {Account} from '@/core/accounts/Account'
import {usePinAddresses} from '@/core/accounts/list/usePinAddresses'
import {useAddressSource} from '@/core/accounts/origin/useAddressSource'
import {useHdPathInfo} from '@/core/accounts/origin/useHdPathInfo'
import {useWhitelist} from '@/core/recipients/useWhitelist'
import {exactBalanceText} from '@/ui/accounts/walletBalanceText'
import {useAction} from '@/ui/hooks/useAction'

/** The texts of an account's detail, in both designs. */
export function useAddressFacts(account: Account) {
  const source = useAddressSource(account)
  // Without path information `hdPath` stays falsy, which callers test to leave out the row.
  // Otherwise a label "X" with index 3 reads "X #3".
  const path = useHdPathInfo(account)
  return {
    assets: exactBalanceText(account.balance),
    source,
    hdPath: path && `${path.hdPathTypeLabel} #${path.index}`,
  }
}

/** The properties of the detail's two switches. */
export function useAddressSwitches(account: Account) {
  // The whitelist goes by address alone, so accounts that share an address share that switch.
  // Pinning also takes the brand name.
  const {address, brandName} = account
  const {isAddrOnWhitelist, addWhitelist, removeWhitelist} = useWhitelist()
  const {isPinnedAccount, togglePinAddressAsync} = usePinAddresses()
  const trust = useAction((isOn: boolean) => (isOn ? addWhitelist(address) : removeWhitelist(address)))
  return {
    whitelist: {value: isAddrOnWhitelist(address), onValueChange: trust.run},
    pin: {
      value: isPinnedAccount(account),
      // Passes on the state that the switch asks for instead of flipping the stored one.
      onValueChange: (nextPinned: boolean) => togglePinAddressAsync({address, brandName, nextPinned}),
    },
  }
}
