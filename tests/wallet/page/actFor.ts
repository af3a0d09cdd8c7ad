import {getDefaultStore} from 'jotai'
import {type SceneAccount, sceneAccountInfoAtom} from '@/core/accounts/scenes/sceneAccounts'
import {withCurrentAccount} from '@/core/accounts/scenes/switchScene'

/** Chooses the account that the send, swap and bridge forms act for. */
export function actFor(account: SceneAccount) {
  getDefaultStore().set(sceneAccountInfoAtom, table => withCurrentAccount(table, 'MakeTransactionAbout', account))
}
