import {osName} from '@/platform/os'
import {useAccounts} from '../list/useAccounts'
import {usePinAddresses} from '../list/usePinAddresses'

/** Freshens the account lists once the sheet that shows them has opened: during its animation it would stutter. */
export function usePreFetchBeforeEnterScene() {
  const {fetchAccounts} = useAccounts({disableAutoFetch: true})
  const {getPinAddressesAsync} = usePinAddresses({disableAutoFetch: true})
  return {
    async preFetchData() {
      const opensWithinMs = osName() === 'ios' ? 600 : 250
      setTimeout(() => {
        void fetchAccounts()
        void getPinAddressesAsync()
      }, opensWithinMs)
    },
  }
}
