import {beforeAll, expect, it, vi} from 'vitest'
import {openFile} from '@/platform/files'
import {settings} from '@/platform/settings'
import {PRIVATE_KEY, startWallet} from './keyring/testWallet'

const disk = vi.hoisted(() => ({isFull: false}))

vi.mock('@/platform/files', async importOriginal => {
  const files = await importOriginal<typeof import('@/platform/files')>()
  const openOnFullDisk: typeof files.openFile = options => {
    const file = files.openFile(options)
    const change = <Args extends unknown[]>(write: (...args: Args) => void) => {
      return (...args: Args) => {
        if (disk.isFull) throw new Error('disk full')
        write(...args)
      }
    }
    return {...file, set: change(file.set), delete: change(file.delete)}
  }
  return {...files, openFile: openOnFullDisk}
})

beforeAll(async () => {
  const {service, writes} = startWallet()
  await service.boot('old')
  await service.importPrivateKey(PRIVATE_KEY)
  openFile({id: 'KEYRING', encryptionKey: settings.FERNO_KEYRING_FILE_KEY}).set(
    'keyringState',
    JSON.stringify(writes.at(-1)),
  )
  openFile({id: 'DEFAULT'}).set('@keyringIsStored', 'true')
})

it('opens the wallet with a full disk, and keeps the old password when the new one cannot be stored', async () => {
  disk.isFull = true
  const {keyringService} = await import('./container')
  const apisLock = await import('./lock/apisLock')
  expect(await apisLock.unlockWalletWithUpdateUnlockTime('wrong')).toMatchObject({error: 'Incorrect password'})
  expect(await apisLock.unlockWalletWithUpdateUnlockTime('old')).toMatchObject({error: ''})
  expect(await keyringService.getAccounts()).toHaveLength(1)

  expect((await apisLock.updateWalletPassword('old', 'new')).error).not.toBe('')
  await apisLock.lockWallet()
  expect(await apisLock.unlockWalletWithUpdateUnlockTime('old')).toMatchObject({error: ''})
})
