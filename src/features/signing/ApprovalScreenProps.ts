import type {KeyringAccount} from '@/core/accounts/Account'
import type {ApprovalData} from '@/core/provider/approval/ApprovalTask'

/** What the screen of every approval gets. Much of `params` comes from a page as it was sent, and has to be checked. */
export interface ApprovalScreenProps {
  params: NonNullable<ApprovalData['params']>
  /** Of the site that asks, or the wallet's own. */
  origin: string
  /** The request acts for it. */
  account: KeyringAccount | null
}
