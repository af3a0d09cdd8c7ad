import {afterEach, expect, it, vi} from 'vitest'
import {pretendOs} from '../os'
import {cloudFiles} from './index.native'

const library = vi.hoisted(() => ({readFile: vi.fn(), stat: vi.fn(), exists: vi.fn(), readdir: vi.fn()}))
const listICloudFolder = vi.hoisted(() => vi.fn())
vi.mock('react-native-cloud-storage', () => ({
  CloudStorage: class {
    readFile = library.readFile
    stat = library.stat
    exists = library.exists
    readdir = library.readdir
  },
  CloudStorageScope: {},
}))
vi.mock('@react-native-google-signin/google-signin', () => ({}))
vi.mock('../nativeHelper/nativeHelper', () => ({nativeHelper: {listICloudFolder}}))

afterEach(() => pretendOs('android'))

it('takes no part of a file for the whole, as Android gives it when the connection breaks', async () => {
  // Google Drive tells the size in a text.
  library.stat.mockResolvedValue({size: '4'})
  library.readFile.mockResolvedValueOnce('{é}').mockResolvedValueOnce('{').mockResolvedValueOnce('')
  expect(await cloudFiles.read('/backup')).toBe('{é}')
  await expect(cloudFiles.read('/backup')).rejects.toThrow('Only a part')
  await expect(cloudFiles.read('/backup')).rejects.toThrow('Only a part')
})

it('finds on iOS what another phone wrote, and calls a folder empty only when iCloud has answered', async () => {
  pretendOs('ios')
  // A new phone has no such folder until iCloud brings it.
  library.exists.mockResolvedValueOnce(false)
  listICloudFolder.mockResolvedValueOnce(['0xab'])
  expect(await cloudFiles.list('/backups')).toEqual(['0xab'])

  library.exists.mockResolvedValue(true)
  library.readdir.mockResolvedValue([])
  listICloudFolder.mockResolvedValueOnce([]).mockResolvedValue(null)
  expect(await cloudFiles.list('/backups')).toEqual([])
  await expect(cloudFiles.list('/backups')).rejects.toThrow('not answered')

  library.readdir.mockResolvedValue(['.0xcd.icloud'])
  expect(await cloudFiles.list('/backups')).toEqual(['0xcd'])
})
