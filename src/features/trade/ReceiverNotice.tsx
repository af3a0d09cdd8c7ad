import type {Account} from '@/core/accounts/Account'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {KEYRING_CLASS} from '@/core/keyring/keyringTypes'
import {UnsupportedTokenNotice} from './UnsupportedTokenNotice'

interface ReceiverNoticeProps {
  account: Account | null | undefined
  toToken: TokenItem | undefined
}

/**
 * What is bridged or bought arrives at the account's own address. That of a Safe may belong to nobody on the other
 * chain.
 */
export function ReceiverNotice({account, toToken}: ReceiverNoticeProps) {
  const isSafe = account?.type === KEYRING_CLASS.GNOSIS
  return isSafe ? <UnsupportedTokenNotice recipient={account.address} token={toToken} /> : null
}
