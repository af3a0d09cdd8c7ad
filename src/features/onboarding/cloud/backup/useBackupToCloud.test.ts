// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {afterEach, beforeAll, beforeEach, expect, it, vi} from 'vitest'
import {getBackupsFromCloud} from '@/core/backup/cloudBackups'
import {keyringService} from '@/core/container'
import {addKeyringAndactiveAndPersistAccounts} from '@/core/keyring/apis/apiMnemonic'
import {PHRASE} from '@/core/keyring/testWallet'
import {resetPasswordOnUI, tryAutoUnlockRavovOzevovWithUpdateUnlockTime} from '@/core/lock/apisLock'
import {cloudFiles, resetCloud} from '@/platform/cloud'
import {toast} from '@/ui/toast/toast'
import {useBackupToCloud} from './useBackupToCloud'

vi.mock('@react-navigation/native', () => import('@react-navigation/core'))
vi.mock('@/ui/toast/toast', () => ({toast: {info: vi.fn()}}))

const NEW_PHRASE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'

beforeAll(async () => {
  await tryAutoUnlockRavovOzevovWithUpdateUnlockTime()
  await resetPasswordOnUI('old password')
})
beforeEach(() => {
  resetCloud()
  vi.mocked(toast.info).mockClear()
})
afterEach(() => void vi.restoreAllMocks())

it('encrypts no backup with a password that the wallet is about to lose', async () => {
  // As after its last address was deleted: the next wallet brings a new password.
  const createWallet = vi.fn(async () => {})
  const {result} = renderHook(() =>
    useBackupToCloud({
      mnemonic: PHRASE,
      isPendingPassword: text => text === 'new password',
      prepare: () => true,
      createWallet,
      isWaiting: () => true,
    }),
  )
  act(() => result.current.setPassword('old password'))
  await act(() => result.current.confirm())
  expect([result.current.error, await getBackupsFromCloud()]).toEqual(['Incorrect password', []])

  act(() => result.current.setPassword('new password'))
  await act(() => result.current.confirm())
  expect(createWallet).toHaveBeenCalledOnce()
})

/** Gives what lets the upload end that went on without its sheet. */
async function leaveUpload(isWaiting: boolean) {
  let arrive = () => {}
  const arrival = new Promise<void>(resolve => {
    arrive = resolve
  })
  const {write} = cloudFiles
  vi.spyOn(cloudFiles, 'write').mockImplementation((...file) => arrival.then(() => write(...file)))
  const createWallet = () => Promise.reject(new Error('Nobody waits for it'))
  const {result, unmount} = renderHook(() =>
    useBackupToCloud({mnemonic: NEW_PHRASE, prepare: () => true, createWallet, isWaiting: () => isWaiting}),
  )
  act(() => result.current.setPassword('old password'))
  const {confirm} = result.current
  const end = confirm()
  await vi.waitFor(() => expect(cloudFiles.write).toHaveBeenCalled())
  unmount()
  return () => {
    arrive()
    return end
  }
}

it.each([
  {person: 'is about to write the phrase down', isWaiting: true, told: 'Backed up to Google Drive'},
  {person: 'has turned back', isWaiting: false, told: expect.stringContaining('was not created')},
])('tells of an upload whose sheet was closed when the person $person', async ({isWaiting, told}) => {
  const endUpload = await leaveUpload(isWaiting)
  await endUpload()
  expect(vi.mocked(toast.info).mock.calls).toEqual([[told]])
})

it('calls no wallet missing that was backed up on paper while its upload went on, nor while it cannot know', async () => {
  const uploaded = vi.spyOn(cloudFiles, 'uploaded')
  const endUpload = await leaveUpload(false)

  await addKeyringAndactiveAndPersistAccounts(NEW_PHRASE, '', [{address: '', index: 1}])
  await keyringService.setLocked()
  const end = endUpload()
  await vi.waitFor(() => expect(uploaded).toHaveBeenCalled())
  expect(toast.info).not.toHaveBeenCalled()
  await keyringService.submitPassword('old password')
  await end
  expect(vi.mocked(toast.info).mock.calls).toEqual([['Backed up to Google Drive']])
})
