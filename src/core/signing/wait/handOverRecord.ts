import type {KeyringAccount} from '@/core/accounts/Account'
import {accountKind} from '@/core/keyring/accountKinds'

/** The fields with which a sign screen hands over to the account's waiting screen. Nothing when it has none. */
export function handOverRecord(account: KeyringAccount, extra?: {signTextMethod: string}) {
  const {type, address, brandName} = account
  const uiRequestComponent = accountKind(type)?.waitsOn
  return uiRequestComponent && {uiRequestComponent, $account: account, type, address, extra: {brandName, ...extra}}
}
