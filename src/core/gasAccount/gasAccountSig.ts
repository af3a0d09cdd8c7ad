import {sha256} from '@noble/hashes/sha2.js'
import {bytesToHex, utf8ToBytes} from '@noble/hashes/utils.js'
import {atom, useAtomValue} from 'jotai'
import type {KeyringAccount} from '@/core/accounts/Account'
import {gasAccountService} from '@/core/container'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'

function storedLogin() {
  const {sig, accountId, account} = gasAccountService.getGasAccountData()
  return {sig, accountId, account}
}

/** The login as screens see it. Whoever knows `sig` can spend the balance: it is never shown or logged. */
export const gasAccountSigAtom = atom(storedLogin())
gasAccountSigAtom.onMount = setLogin => {
  const reload = () => setLogin(storedLogin())
  reload()
  eventBus.on(EVENTS.AUTO_LOGIN_GAS_ACCOUNT, reload)
  return () => void eventBus.off(EVENTS.AUTO_LOGIN_GAS_ACCOUNT, reload)
}

export function useGasAccountSign() {
  return useAtomValue(gasAccountSigAtom)
}

export interface ActiveLogin {
  sig: string
  accountId: string
  /** Stands for the login in the keys of queries, which must hold no secret. */
  key: string
}

/** Nothing while logged out. */
export function useActiveLogin(): ActiveLogin | undefined {
  return activeLoginOf(useGasAccountSign())
}

/** The login of this very moment, for code that has awaited something. */
export function getActiveLogin(): ActiveLogin | undefined {
  return activeLoginOf(storedLogin())
}

function activeLoginOf({sig, accountId}: ReturnType<typeof storedLogin>) {
  return sig && accountId ? {sig, accountId, key: bytesToHex(sha256(utf8ToBytes(accountId + sig)))} : undefined
}

/** Logs in with both, out with neither. */
export function setGasAccount(sig?: string, account?: KeyringAccount) {
  gasAccountService.setGasAccountSig(sig, account)
  eventBus.emit(EVENTS.AUTO_LOGIN_GAS_ACCOUNT, null)
}

/** Ends this login only: another one may have taken its place while the service was asked. */
export function endLogin(sig: string) {
  if (gasAccountService.getGasAccountSig().sig === sig) setGasAccount()
}
