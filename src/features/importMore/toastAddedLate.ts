import {ellipsisAddress} from '@/core/foundation/format/address'
import {t} from '@/i18n'
import {toast} from '@/ui/toast/toast'

/** For an import that ended after the person had left it: its wallets stay, and no screen tells of them. */
export function toastAddedLate(addresses: readonly string[]) {
  const [first = '', ...others] = addresses
  const wallets = others.length
    ? t('page.importSuccess.addressCount', {count: addresses.length})
    : ellipsisAddress(first)
  toast.success(t('page.importSuccess.addedLate', {wallets}))
}
