import {expect, it, vi} from 'vitest'
import {cloudFiles} from './index.native'

const library = vi.hoisted(() => ({readFile: vi.fn(), stat: vi.fn()}))
vi.mock('react-native-cloud-storage', () => ({
  CloudStorage: class {
    readFile = library.readFile
    stat = library.stat
  },
  CloudStorageScope: {},
}))
vi.mock('@react-native-google-signin/google-signin', () => ({}))
vi.mock('../nativeHelper/nativeHelper', () => ({}))

it('takes no part of a file for the whole, as Android gives it when the connection breaks', async () => {
  // Google Drive tells the size in a text.
  library.stat.mockResolvedValue({size: '4'})
  library.readFile.mockResolvedValueOnce('{é}').mockResolvedValueOnce('{').mockResolvedValueOnce('')
  expect(await cloudFiles.read('/backup')).toBe('{é}')
  await expect(cloudFiles.read('/backup')).rejects.toThrow('Only a part')
  await expect(cloudFiles.read('/backup')).rejects.toThrow('Only a part')
})
