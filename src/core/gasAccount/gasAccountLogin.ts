import {atom, useAtom, useSetAtom} from 'jotai'
import type {KeyringAccount} from '@/core/accounts/Account'
import {isAccountSupportDirectSign} from '@/core/accounts/accountUtils'
import {gasAccountService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import {INTERNAL_REQUEST_SESSION} from '@/core/foundation/config/constants'
import {sleep} from '@/core/foundation/sleep'
import {sendRequest} from '@/core/provider/inApp/sendRequest'
import {isPlainLogin} from '@/core/provider/methods/loginText'
import {endLogin, setGasAccount, useActiveLogin} from './gasAccountSig'
import {sendPersonalMessage} from './sendPersonalMessage'
import {refusesLogin} from './useGasAccountInfo'

const LOGIN_RETRIES = 2
const RETRY_PAUSE_MS = 1000

/** The service has answered, and the login stays. */
export class LogoutRefused extends Error {
  constructor() {
    super('page.gasAccount.pleaseRetry')
  }
}

const loginVisibleAtom = atom(false)
const logoutVisibleAtom = atom(false)

export const useGasAccountLoginVisible = () => useAtom(loginVisibleAtom)
export const useGasAccountLogoutVisible = () => useAtom(logoutVisibleAtom)

/** A login counts until the service rejects it, also while the phone is offline. */
export function useGasAccountLogin() {
  return {...useGasAccountMethods(), isLogin: useActiveLogin() !== undefined}
}

export function useGasAccountMethods() {
  const setLogoutVisible = useSetAtom(logoutVisibleAtom)
  async function logout() {
    await logOut()
    setLogoutVisible(false)
  }
  return {login: logIn, logout}
}

/**
 * The account signs a text of the service, and that signature is the credential from then on. Once the person has left,
 * nothing is signed or stored. True if it logged in.
 */
async function logIn(account: KeyringAccount | null | undefined, visit: AbortSignal): Promise<boolean> {
  if (!account) throw new Error('background.error.noCurrentAccount')
  const {text} = await openapi.getGasAccountSignText(account.address)
  if (visit.aborted) return false
  const sig = await signText(text, account)
  if (!sig || visit.aborted) return false
  const reply = await withRetries(() => openapi.loginGasAccount({sig, account_id: account.address}))
  if (reply?.success !== true) throw new Error('page.gasAccount.loginFailed')
  if (visit.aborted) return false
  setGasAccount(sig, account)
  return true
}

async function logOut() {
  const {sig, accountId} = gasAccountService.getGasAccountSig()
  if (!sig || !accountId) return
  const reply = await openapi.logoutGasAccount({sig, account_id: accountId}).catch(error => {
    // It is over already, for instance since an earlier logout whose answer was lost.
    if (refusesLogin(error)) return {success: true}
    throw error
  })
  if (reply?.success !== true) throw new LogoutRefused()
  endLogin(sig)
}

/** Keys on the phone sign a plain login at once. Devices need their waiting screen, and any other text is shown first. */
async function signText(text: string, account: KeyringAccount): Promise<string | undefined> {
  const params: [string, string] = [text, account.address]
  if (isAccountSupportDirectSign(account.type) && isPlainLogin(text, account.address)) {
    return (await sendPersonalMessage({data: params, account})).txHash
  }
  return sendRequest<string>({data: {method: 'personal_sign', params}, session: INTERNAL_REQUEST_SESSION, account})
}

async function withRetries<Reply>(call: () => Promise<Reply>, retries = LOGIN_RETRIES): Promise<Reply> {
  try {
    return await call()
  } catch (error) {
    if (retries === 0) throw error
    await sleep(RETRY_PAUSE_MS)
    return withRetries(call, retries - 1)
  }
}
