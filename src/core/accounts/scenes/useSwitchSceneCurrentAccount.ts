/*
 * Gives components the functions that change the shared sceneAccountInfoAtom. The switching
 * functions each pass a table-to-table function to changeAtom, which applies it to the current
 * table, while the reset replaces the whole table directly.
 */
import {atom, useSetAtom} from 'jotai'
import {
  AccountSwitcherInfos,
  type AccountSwitcherScene,
  type SceneAccount,
  type SceneTable,
  sceneAccountInfoAtom,
} from './sceneAccounts'
import {type SwitchOptions, withAllAccounts, withCurrentAccount, withSigningAccount} from './switchScene'

/** Starts from the table as it is at the moment of the change, and writes only if it differs. */
const changeAtom = atom(null, (get, set, change: (table: SceneTable) => SceneTable) => {
  const known = get(sceneAccountInfoAtom)
  const next = change(known)
  // The comparison is by identity: a change must return the very table it was given to mean
  // "nothing to do", and a new object otherwise. A table altered in place would not be written.
  if (next !== known) set(sceneAccountInfoAtom, next)
  return next
})

export function useSwitchSceneCurrentAccount() {
  const change = useSetAtom(changeAtom)
  return {
    async switchSceneCurrentAccount(
      scene: AccountSwitcherScene,
      account?: SceneAccount | null,
      options?: SwitchOptions,
    ): Promise<void> {
      change(table => withCurrentAccount(table, scene, account, options))
    },
    // Unlike switchSceneCurrentAccount, this resolves to the resulting table.
    switchSceneSigningAccount: async (scene: AccountSwitcherScene, account?: SceneAccount | null) =>
      change(table => withSigningAccount(table, scene, account)),
    toggleUseAllAccountsOnScene(scene: AccountSwitcherScene, isOn: boolean) {
      change(table => withAllAccounts(table, scene, isOn))
    },
  }
}

/** For developers. */
export function useResetSceneAccountInfo() {
  // Each reset stores a deep copy, so the table in the atom shares no objects with
  // AccountSwitcherInfos.
  const setTable = useSetAtom(sceneAccountInfoAtom)
  return {resetSceneAccountInfo: () => setTable(structuredClone(AccountSwitcherInfos))}
}
