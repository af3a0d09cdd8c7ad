import {copyText} from '@/platform/clipboard'
import {lightHaptic} from '@/platform/haptics'
import {toastCopyAddressSuccess} from '@/ui/accounts/CopyAddressIcon'
import {useAction} from '@/ui/hooks/useAction'

/** Gives the function that copies the address. Success is told only once the clipboard has taken it. */
export function useCopyAddress(address: string, tellSuccess: (address: string) => unknown = toastCopyAddressSuccess) {
  return useAction(async () => {
    lightHaptic()
    await copyText(address)
    tellSuccess(address)
  }).run
}
