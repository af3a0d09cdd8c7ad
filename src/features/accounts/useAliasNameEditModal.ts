import {atom, useSetAtom} from 'jotai'
import type {Account} from '@/core/accounts/Account'
import {dialogVisibleAtom} from './dialogs/dialogVisibleAtom'

export const visibleAtom = dialogVisibleAtom()
export const accountAtom = atom<Account | undefined>(undefined)
/** A picture in place of the account's own. */
export const accountIconUriAtom = atom('')
/** Read when the person confirms. */
export const confirmCallBack: {value?: (name: string) => void} = {}

const showAtom = atom(null, (_get, set, account: Account, iconUri?: string, onConfirm?: (name: string) => void) => {
  set(accountAtom, account)
  set(accountIconUriAtom, iconUri ?? '')
  confirmCallBack.value = onConfirm
  set(visibleAtom, true)
})

const hideAtom = atom(null, (_get, set) => {
  set(visibleAtom, false)
  set(accountIconUriAtom, '')
  confirmCallBack.value = undefined
})

/** Opens the app's one name editor. It stores the name, unless `show` gets a function that takes it instead. */
export function useAliasNameEditModal() {
  return {show: useSetAtom(showAtom), hide: useSetAtom(hideAtom)}
}
