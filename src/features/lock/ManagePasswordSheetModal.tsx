import {useWalletPasswordInfo} from '@/core/lock/hooks/useWalletPasswordInfo'
import {CancelPasswordSheetModal} from './CancelPasswordSheetModal'

/** The settings screen mounts it. A wallet without a password of its own has none to clear. */
export function ManagePasswordSheetModal(props: {height?: number}) {
  const {hasSetupCustomPassword} = useWalletPasswordInfo({autoFetch: true})
  return hasSetupCustomPassword && <CancelPasswordSheetModal {...props} />
}
