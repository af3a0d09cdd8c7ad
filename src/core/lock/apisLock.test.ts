/*
 * Checks the wallet lock as a whole: the built-in password and the owner's, changes between them,
 * freezing after wrong guesses, recorded times and messages to pages. Each wallet comes from
 * startLock, and passing its last written vault to another startLock plays the next process.
 * firstWallet and lockedWallet give the two usual starting points. The closing test mixes random
 * operations and checks that no secret is lost.
 */
import {afterEach, describe, expect, it, onTestFinished, vi} from 'vitest'
import {OTHER_KEY, PHRASE, PRIVATE_KEY} from '@/core/keyring/testWallet'
import {changeLanguage} from '@/i18n'
import {PasswordStatus} from './password/PasswordStatus'
import {BUILT_IN, startLock} from './testLock'

afterEach(() => vi.useRealTimers())

/** A wallet with one key that runs on the built-in password, as after the first start. */
async function firstWallet() {
  const wallet = startLock()
  // Has to come before the import, as it leaves a new wallet unlocked under the built-in password.
  await wallet.lock.tryAutoUnlockRavovOzevovWithUpdateUnlockTime()
  await wallet.keyringService.importPrivateKey(PRIVATE_KEY)
  return wallet
}

/** The same with a password of its owner, in the next process: locked. */
async function lockedWallet() {
  const first = await firstWallet()
  await first.lock.setupWalletPassword('my password')
  // The last write holds the vault under the new password; the storage carries over what is kept
  // outside the vault.
  const wallet = startLock(first.writes.at(-1), first.storage)
  // The automatic unlock tries the built-in password, which no longer fits, so the wallet stays
  // locked.
  await wallet.lock.tryAutoUnlockRavovOzevovWithUpdateUnlockTime()
  return wallet
}

describe('the password mode', () => {
  it('opens a wallet without a password of its own by itself', async () => {
    const first = startLock()
    const unlock = vi.fn()
    first.keyringService.on('unlock', unlock)
    // Before the first automatic unlock the status reads Custom; the built-in password is in use
    // only once that call has run.
    expect((await first.lock.getFernoLockInfo()).pwdStatus).toBe(PasswordStatus.Custom)
    const {lockInfo} = await first.lock.tryAutoUnlockRavovOzevovWithUpdateUnlockTime()
    expect(lockInfo).toEqual({pwdStatus: PasswordStatus.UseBuiltIn, isUseBuiltInPwd: true, isUseCustomPwd: false})
    // The automatic unlock of a new wallet opens it without emitting the keyring service's unlock
    // event.
    expect([first.lock.isUnlocked(), unlock.mock.calls.length]).toEqual([true, 0])

    // Only the vault is passed on, without the storage, so opening it again rests on the vault
    // alone.
    const next = startLock(first.writes.at(-1))
    await next.lock.tryAutoUnlockRavovOzevovWithUpdateUnlockTime()
    expect(next.lock.isUnlocked()).toBe(true)
  })

  it('is tried once for each stored proof', async () => {
    const {lock, keyringService} = await firstWallet()
    const verify = vi.spyOn(keyringService, 'verifyPassword')
    const change = lock.setupWalletPassword('my password')
    // Asked while the change is still running. The answer must come without trying a password,
    // which the check of verify below shows.
    const during = lock.getFernoLockInfo()
    await change
    await during
    expect(verify).not.toHaveBeenCalled()

    const answers = await Promise.all([lock.getFernoLockInfo(), lock.getFernoLockInfo()])
    expect(answers.map(({pwdStatus}) => pwdStatus)).toEqual([PasswordStatus.Custom, PasswordStatus.Custom])
    // The change has stored a new proof, so one trial is due, and both simultaneous questions
    // share it.
    expect(verify).toHaveBeenCalledTimes(1)
  })

  it('tells whether a password is still to be chosen', async () => {
    const {lock, keyringService} = await firstWallet()
    expect(await lock.shouldAskSetPassword()).toBe(true)
    await lock.setupWalletPassword('my password')
    expect(await lock.shouldAskSetPassword()).toBe(false)
    const [account] = await keyringService.getAllAddresses()
    await keyringService.removeAccount(account?.address ?? '', account?.type ?? '')
    // The owner's password is still set, but with the last account removed the wallet asks for one
    // again.
    expect(await lock.shouldAskSetPassword()).toBe(true)
  })
})

describe('password changes', () => {
  it('go from the built-in password to two of the owner and back', async () => {
    const {lock, keyringService} = await firstWallet()
    expect(await lock.setupWalletPassword('one')).toEqual({error: ''})
    expect(await lock.updateWalletPassword('one', 'two')).toEqual({error: ''})
    expect(await lock.clearCustomPassword('two')).toEqual({error: ''})
    expect((await lock.getFernoLockInfo()).isUseBuiltInPwd).toBe(true)
    // Takes no current password, which is accepted here because the wallet is back on the built-in
    // one.
    expect(await lock.resetPasswordOnUI('three')).toEqual({error: ''})
    await expect(lock.throwErrorIfInvalidPwd('three')).resolves.toBeUndefined()
    // The imported key has come through all four changes.
    expect(keyringService.keyrings).toHaveLength(1)
  })

  it('are refused with their texts and change nothing', async () => {
    const {lock, writes} = await firstWallet()
    await lock.setupWalletPassword('mine')
    const before = writes.length
    // Every call is refused, so they can run together without one changing the outcome of another.
    const results = await Promise.all([
      lock.setupWalletPassword(BUILT_IN),
      lock.setupWalletPassword(''),
      lock.setupWalletPassword('new'),
      lock.updateWalletPassword('mine', BUILT_IN),
      lock.updateWalletPassword('wrong', 'new'),
      lock.updateWalletPassword('mine', ''),
      lock.clearCustomPassword(BUILT_IN),
      lock.clearCustomPassword('wrong'),
      lock.resetPasswordOnUI(BUILT_IN),
      lock.resetPasswordOnUI('new'),
      lock.dangerouslyResetPasswordAndKeyrings('wrong', BUILT_IN),
    ])
    // In the order of the calls. The built-in password is refused as a new or current one in the
    // first four functions, and setting up 'new' fails because setup starts from the built-in
    // password, which 'mine' has replaced.
    expect(results.map(({error}) => error)).toEqual([
      'Incorret Password',
      'Password cannot be empty',
      'Current password is incorrect',
      'Incorret Password',
      'Current password is incorrect',
      'Failed to set password',
      'Incorret Password',
      'Current password is incorrect',
      'Incorret Password',
      'Failed to reset password',
      'Failed to reset password an clear keyrings',
    ])
    expect(writes).toHaveLength(before)
  })

  it('are refused while the wallet is locked, without trying a password', async () => {
    const {lock, keyringService, writes} = await lockedWallet()
    // The spy is set after lockedWallet, so the trial made by its automatic unlock is not counted.
    const verify = vi.spyOn(keyringService, 'verifyPassword')
    const results = await Promise.all([
      lock.setupWalletPassword('new'),
      lock.updateWalletPassword('my password', 'new'),
      lock.clearCustomPassword('my password'),
      lock.resetPasswordOnUI('new'),
    ])
    expect(results.map(({error}) => error)).toEqual([
      'Failed to set password',
      'Failed to set password',
      'Failed to cancel password',
      'Failed to reset password',
    ])
    // Even the calls with the right password are refused before it is tried, and this process has
    // written nothing to the vault.
    expect([verify.mock.calls, writes]).toEqual([[], []])
  })

  it('may be sent again when what came after them has failed', async () => {
    const {lock} = await firstWallet()
    expect(await lock.resetPasswordOnUI('mine')).toEqual({error: ''})
    // The password is already 'mine', and repeating it succeeds; a different one would be refused,
    // as the test of refusals shows.
    expect(await lock.resetPasswordOnUI('mine')).toEqual({error: ''})
  })

  it('keep a seed phrase that has no address yet', async () => {
    const {lock, keyringService, writes} = startLock()
    await lock.tryAutoUnlockRavovOzevovWithUpdateUnlockTime()
    // The phrase is stored without deriving an account, so a change that carried over keyrings by
    // their addresses would drop it.
    await keyringService.createKeyringWithMnemonics(PHRASE)
    expect(await lock.resetPasswordOnUI('my password')).toEqual({error: ''})

    const next = startLock(writes.at(-1))
    await next.lock.unlockWalletWithUpdateUnlockTime('my password')
    // Read from the vault as the next process finds it, which proves the phrase was written and
    // not just left in memory.
    expect(await next.keyringService.keyrings[0]?.serialize()).toMatchObject({mnemonic: PHRASE})
  })
})

describe('lock and unlock', () => {
  it('tell the pages, the accounts before the lock', async () => {
    const {lock, told} = await lockedWallet()
    // The listener writes into the same list as the messages to pages, so one comparison covers
    // the order of both.
    const listener = vi.fn(() => told.push('listener'))
    const remove = lock.subscribeAppLock(listener)
    await lock.unlockWalletWithUpdateUnlockTime('my password')
    await lock.lockWallet()
    // Pages get an empty account list before they hear of the lock.
    expect(told).toEqual(['unlock', 'listener', ['ferno_accountsChanged', []], 'lock'])

    remove()
    await lock.lockWallet()
    expect(listener).toHaveBeenCalledTimes(1)
  })

  it('freeze after the sixth wrong password, also for the right one', async () => {
    // Only the date is faked: the freeze is measured by it, while real timers keep running.
    vi.useFakeTimers({toFake: ['Date']})
    const {lock, keyringService} = await lockedWallet()
    const plain = {error: 'Incorrect password', formFieldError: '', toastError: ''}
    for (let tries = 0; tries < 6; tries++) {
      expect(await lock.unlockWalletWithUpdateUnlockTime('wrong')).toEqual(plain)
    }
    vi.advanceTimersByTime(21_000)
    const verify = vi.spyOn(keyringService, 'verifyPassword')
    // With 21 seconds gone, 45 are left, so the freeze lasts 66 seconds from the sixth wrong
    // password.
    expect(await lock.unlockWalletWithUpdateUnlockTime('my password')).toEqual({
      error: 'Incorrect password',
      formFieldError: 'Too many failed attempts',
      toastError: 'Too many failed attempts, please try again after 45secs',
    })
    expect(verify).not.toHaveBeenCalled()

    vi.advanceTimersByTime(45_000)
    // Opening after exactly the announced 45 seconds also shows that the attempt made during the
    // freeze did not prolong it.
    expect((await lock.unlockWalletWithUpdateUnlockTime('my password')).error).toBe('')
    expect(lock.isUnlocked()).toBe(true)
  })

  it('refuse a password in the language of the app', async () => {
    // The language is shared by all tests; registered before the change, the reset also runs when
    // an expectation fails.
    onTestFinished(() => changeLanguage('en-US'))
    await changeLanguage('de-DE')
    const {lock} = await lockedWallet()
    expect((await lock.unlockWalletWithUpdateUnlockTime('wrong')).error).toBe('Falsches Passwort')
    // The wallet is locked, yet the answer is about the empty password, so that check comes before
    // the one for the lock.
    expect((await lock.setupWalletPassword('')).error).toBe('Das Passwort darf nicht leer sein.')
  })

  it('freeze as well when the passwords are sent at once', async () => {
    vi.useFakeTimers({toFake: ['Date']})
    const {lock, keyringService} = await lockedWallet()
    const verify = vi.spyOn(keyringService, 'verifyPassword')
    // The right password comes last, behind 50 wrong ones, so it must meet the freeze.
    const guesses = [...Array<string>(50).fill('wrong'), 'my password']
    const results = await Promise.all(guesses.map(guess => lock.unlockWalletWithUpdateUnlockTime(guess)))
    expect([lock.isUnlocked(), results.at(-1)?.formFieldError]).toEqual([false, 'Too many failed attempts'])
    // Simultaneous guesses must not slip past the counter: of 51 calls, six reach the vault and
    // the rest are turned away untried.
    expect(verify).toHaveBeenCalledTimes(6)
  })

  it('record every attempt to be shown, and only a success for signing', async () => {
    vi.useFakeTimers({toFake: ['Date'], now: 1000})
    const {lock} = await lockedWallet()
    const updated = vi.fn()
    lock.unlockTimeEvent.on('updated', updated)
    const times = () => [lock.getUnlockTime(), lock.getAuthenticatedTime()]
    // The failed automatic unlock in lockedWallet already counts as an attempt at 1000, but not as
    // a success.
    expect(times()).toEqual([1000, 0])

    vi.setSystemTime(2000)
    await lock.unlockWalletWithUpdateUnlockTime('wrong')
    await lock.safeVerifyPasswordAndUpdateUnlockTime('wrong')
    expect(times()).toEqual([2000, 0])
    vi.setSystemTime(3000)
    await lock.unlockWalletWithUpdateUnlockTime('my password')
    expect(times()).toEqual([3000, 3000])
    vi.setSystemTime(4000)
    expect(await lock.safeVerifyPasswordAndUpdateUnlockTime('my password')).toEqual({success: true, error: null})
    expect(times()).toEqual([4000, 4000])
    // One event for each attempt, wrong or right. The one at 1000 is missing because it came
    // before the listener.
    expect(updated.mock.calls.flat()).toEqual([2000, 2000, 3000, 4000])
  })
})

/** A small generator with a seed, so that a failure can be repeated. */
function randomFrom(seed: number) {
  let state = seed
  return <T>(choices: readonly T[]): T => {
    // The product stays below 2^53, so the arithmetic is exact. The seed must not be 0, or the
    // state would stay 0. Seed 7919 gives 382,258,049, which picks index 5 of nine choices.
    state = (state * 48_271) % 2_147_483_647
    return choices[state % choices.length] as T
  }
}

it.each([1, 2, 3, 4])('random locks, unlocks and password changes lose no key (seed %i)', async seed => {
  vi.useFakeTimers({toFake: ['Date']})
  const pick = randomFrom(seed * 7919)
  const passwords = ['one', 'two', BUILT_IN]
  // The secrets that must still be in the vault at the end; add extends the set when an import
  // succeeds.
  const kept = new Set([PRIVATE_KEY])
  let wallet = await firstWallet()

  async function add(secret: string) {
    const {keyringService} = wallet
    try {
      if (secret === PHRASE) await keyringService.createKeyringWithMnemonics(PHRASE)
      else await keyringService.importPrivateKey(secret)
      // If a restart replaced the wallet during the import, the new process may have started from
      // a vault without this secret, so it is not counted.
      if (wallet.keyringService === keyringService) kept.add(secret)
    } catch {
      // The wallet is locked, or has it already.
    }
  }
  async function restart() {
    // Takes the vault exactly as stored at this moment, even in the middle of another step.
    wallet = startLock(wallet.keyringService.store.getState())
    await wallet.lock.tryAutoUnlockRavovOzevovWithUpdateUnlockTime()
  }
  // Unlocking is listed twice to double its chance, since most other steps achieve little on a
  // locked wallet.
  const steps = [
    restart,
    () => add(pick([OTHER_KEY, PHRASE])),
    () => wallet.lock.lockWallet(),
    () => wallet.lock.unlockWalletWithUpdateUnlockTime(pick(passwords)),
    () => wallet.lock.unlockWalletWithUpdateUnlockTime(pick(passwords)),
    () => wallet.lock.setupWalletPassword(pick(passwords)),
    () => wallet.lock.updateWalletPassword(pick(passwords), pick(passwords)),
    () => wallet.lock.clearCustomPassword(pick(passwords)),
    () => wallet.lock.resetPasswordOnUI(pick(passwords)),
  ]
  for (let round = 0; round < 50; round++) {
    // At the same time, so some are refused.
    await Promise.allSettled([pick(steps)(), pick(steps)(), pick(steps)()])
    // Longer than any freeze left by wrong guesses, so the next round can unlock again.
    vi.advanceTimersByTime(66_000)
  }

  const {keyringService} = startLock(wallet.keyringService.store.getState())
  // The run may have ended on any of the three passwords, so all are tried and the refusals
  // ignored. If none fits, no keyring is loaded and the last check fails.
  for (const password of passwords) await keyringService.submitPassword(password).catch(() => {})
  const data = JSON.stringify(await Promise.all(keyringService.keyrings.map(keyring => keyring.serialize())))
  // Compares with a list of the lost secrets instead of a yes or no, so a failure shows which ones
  // are missing.
  expect([...kept].filter(secret => !data.includes(secret))).toEqual([])
})
