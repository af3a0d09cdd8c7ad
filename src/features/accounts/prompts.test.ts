// @vitest-environment happy-dom
import {act, renderHook, waitFor} from '@testing-library/react'
import {beforeAll, beforeEach, describe, expect, it, vi} from 'vitest'
import {addWatchAddress, getAllAccounts} from '@/core/accounts/apisAddress'
import {keyringService} from '@/core/container'
import {addKeyringAndactiveAndPersistAccounts} from '@/core/keyring/apis/apiMnemonic'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {PHRASE, PHRASE_ADDRESSES, PRIVATE_KEY} from '@/core/keyring/testWallet'
import {setupWalletPassword, tryAutoUnlockRavovOzevovWithUpdateUnlockTime} from '@/core/lock/apisLock'
import {AuthenticationModal} from '@/features/auth/AuthenticationModal'
import {redirectToAddAddressEntry} from '@/ui/navigation/redirectToAddAddressEntry'
import {toast} from '@/ui/toast/toast'
import {useDeleteAccountModal} from './useDeleteAccountModal'
import {PassphraseNotGiven, useEnterPassphraseModal} from './useEnterPassphraseModal'

// No sheet is drawn in these tests. They read the options that the hooks hand to `show` and call
// the callbacks in them, as the sheet would on a press.
vi.mock('@/features/auth/AuthenticationModal', () => ({AuthenticationModal: {show: vi.fn()}}))
vi.mock('@/ui/navigation/redirectToAddAddressEntry', () => ({redirectToAddAddressEntry: vi.fn()}))
vi.mock('@/ui/toast/toast', () => ({toast: {error: vi.fn()}}))

const PASSWORD = 'correct horse'
const {HdKeyring, SimpleKeyring, WatchAddressKeyring} = KEYRING_TYPE
const show = vi.mocked(AuthenticationModal.show)
/**
 * The options of the latest sheet, or undefined if none was opened since the mocks were cleared.
 */
const sheet = () => show.mock.lastCall?.[0]
/**
 * Plays a finished sheet. Where it is passed to `act` directly, no text is given and the password
 * reads as empty.
 */
const confirm = (text = '') =>
  sheet()?.onFinished?.({hasSetupCustomPassword: true, authType: 'password', getValidatedPassword: () => text})

/**
 * Takes the first match, so after a deletion the same call finds the next account of that type.
 */
async function accountOf(type: string) {
  const account = (await getAllAccounts()).find(other => other.type === type)
  if (!account) throw new Error(`no account of the type ${type}`)
  return account
}

/**
 * Two accounts of one phrase under the passphrase 'secret'. The deletion tests need both, as only
 * the last one takes the phrase along.
 */
function addTwoOfPhrase() {
  const indexes = [1, 2].map(index => ({index, address: ''}))
  return addKeyringAndactiveAndPersistAccounts(PHRASE, 'secret', indexes)
}

// Runs once, so all tests share this wallet and depend on their order: the last one empties it.
beforeAll(async () => {
  await tryAutoUnlockRavovOzevovWithUpdateUnlockTime()
  await keyringService.importPrivateKey(PRIVATE_KEY)
  await setupWalletPassword(PASSWORD)
  await addTwoOfPhrase()
  await addWatchAddress(PHRASE_ADDRESSES[2] ?? '')
})
// Forgets the recorded calls but leaves the wallet as the previous test left it.
beforeEach(() => vi.clearAllMocks())

describe('the passphrase', () => {
  /** Comes back while the sheet is open. */
  async function askAfterUnlock() {
    // After a lock and an unlock the hook has to ask for the passphrase, which the wait for `show`
    // below confirms.
    await keyringService.setLocked()
    await keyringService.submitPassword(PASSWORD)
    const {address} = await accountOf(HdKeyring)
    const enter = renderHook(() => useEnterPassphraseModal('address')).result.current
    // Turns a refusal into a value at once, so that it can be compared later and doesn't count as
    // an unhandled rejection meanwhile.
    const answer = enter(address).catch((error: unknown) => error)
    await waitFor(() => expect(show).toHaveBeenCalled())
    // The promise is wrapped in an object because an async function that returned it bare would
    // wait for the answer, and the test could never give one.
    return {answer, askAgain: () => enter(address)}
  }

  // The first two cases go through the sheet's callbacks. The third only locks the wallet, so the
  // hook has to notice that by itself.
  it.each([
    ['Cancel', () => sheet()?.onCancel?.()],
    ['a drag', () => sheet()?.bottomSheetModalProps?.onDismiss?.()],
    ['the lock', () => keyringService.setLocked()],
  ])('is refused by %s', async (_, close) => {
    const {answer} = await askAfterUnlock()
    await close()
    expect(await answer).toBeInstanceOf(PassphraseNotGiven)
  })

  // The wallet's password is tried first and must fail as a passphrase. The second request then
  // gets its answer without another sheet.
  it('must be the right one, and is asked for once', async () => {
    const {answer, askAgain} = await askAfterUnlock()
    await expect(sheet()?.validationHandler?.(PASSWORD)).rejects.toThrow('The passphrase is incorrect')
    await sheet()?.validationHandler?.('secret')
    confirm('secret')
    expect([await answer, await askAgain()]).toEqual(['secret', 'secret'])
    expect(show).toHaveBeenCalledOnce()
  })
})

describe('deleting', () => {
  async function askToDelete(type: string) {
    const {result} = renderHook(() => useDeleteAccountModal())
    const deletion = {account: await accountOf(type), onFinished: vi.fn()}
    await act(() => result.current(deletion))
    return deletion.onFinished
  }

  it('says so when the removal fails', async () => {
    // Only the next call fails; later tests remove accounts for real.
    vi.spyOn(keyringService, 'removeAccount').mockRejectedValueOnce(new Error('disk full'))
    const onFinished = await askToDelete(WatchAddressKeyring)
    act(confirm)
    await waitFor(() => expect(toast.error).toHaveBeenCalledWith('disk full'))
    expect(onFinished).not.toHaveBeenCalled()
  })

  it('keeps the seed phrase of two addresses that go at once: neither question spoke of it', async () => {
    const accounts = (await getAllAccounts()).filter(({type}) => type === HdKeyring)
    const {result} = renderHook(() => accounts.map(() => useDeleteAccountModal()))
    // Both sheets are opened before either is confirmed, so each was worded while the other
    // account still existed.
    for (const [index, account] of accounts.entries()) await act(() => result.current[index]?.({account}))
    // Goes through the recorded calls, as `sheet()` would give only the second one.
    for (const [{onFinished}] of show.mock.calls) {
      act(() => onFinished?.({hasSetupCustomPassword: true, authType: 'none', getValidatedPassword: () => ''}))
    }
    await waitFor(async () => expect((await getAllAccounts()).some(({type}) => type === HdKeyring)).toBe(false))
    // The keyring outlives its accounts and still holds the phrase.
    expect(keyringService.getKeyringByType(HdKeyring)).toMatchObject({mnemonic: PHRASE})
    // Restores the two accounts that the next test deletes one after the other.
    await addTwoOfPhrase()
  })

  // The order of the cases matters. The first phrase account goes with a plain question because a
  // second remains; deleting that one takes the seed phrase along, so it needs two ticks and a
  // password.
  it('asks for ticks and password exactly when a secret goes, and leaves with the last account', async () => {
    const plain = {title: 'Delete Wallet', authType: ['none'], ticks: undefined}
    const guarded = {authType: ['biometrics', 'password'], ticks: 2}
    for (const [type, expected] of [
      [WatchAddressKeyring, plain],
      [HdKeyring, plain],
      [HdKeyring, {...guarded, title: 'Delete Wallet and Seed Phrase'}],
      [SimpleKeyring, {...guarded, title: 'Delete Wallet and Private Key'}],
    ] as const) {
      // Checked before each deletion, when at least one account is left. Only after the fourth may
      // the redirect have happened.
      expect(redirectToAddAddressEntry).not.toHaveBeenCalled()
      const onFinished = await askToDelete(type)
      expect({...sheet(), ticks: sheet()?.checklist?.length}).toMatchObject(expected)
      await expect(sheet()?.validationHandler?.('wrong')).rejects.toThrow()
      act(confirm)
      await waitFor(() => expect(onFinished).toHaveBeenCalledOnce())
    }
    expect(keyringService.keyrings).toEqual([])
    expect(redirectToAddAddressEntry).toHaveBeenCalledWith({action: 'resetTo'})
  })
})
