/*
 * Runs the whole path of a backup, from sign-in and encryption to the read that proves it, against
 * the pretended cloud of the platform layer. Faults of the whole cloud are set with pretendCloud,
 * while spies on cloudFiles damage or lose single files. A fault stays until another pretendCloud
 * call lifts it, and resetCloud comes before each test. The tests in the describe block run once
 * for Android and once for iOS; the others run as Android unless they choose a system themselves.
 */
import {afterEach, beforeEach, describe, expect, it, vi} from 'vitest'
import {APPLICATION_ID} from '@/core/foundation/config/constants'
import {PHRASE, PHRASE_ADDRESSES} from '@/core/keyring/testWallet'
import {cloudFiles, pretendCloud, resetCloud} from '@/platform/cloud'
import {pretendOs} from '@/platform/os'
import {
  decryptFiles,
  deleteAllBackups,
  detectCloudIsAvailable,
  findBackupsToRestore,
  getBackupsFromCloud,
  saveMnemonicToCloud,
} from './cloudBackups'
import {loginIfNeeded} from './googleLogin'
import {saveAndVerifyBackup} from './saveAndVerifyBackup'

/** As the first release wrote it, with the password "secret". It must open for ever: never change it. */
const FIRST_RELEASE_FILE =
  '{"mnemonicEncrypted":"{\\"version\\":1,\\"kdf\\":{\\"name\\":\\"PBKDF2\\",\\"hash\\":\\"SHA-256\\",\\"rounds\\":600000,\\"salt\\":\\"e9ad99cba91921a95d718f17d47f4b0438945c55757008830736fbbfb52b6c38\\"},\\"cipher\\":{\\"name\\":\\"AES-GCM\\",\\"iv\\":\\"7fbd9b963bdf9defbb39db6f\\"},\\"data\\":\\"f71e6235feaa18b2716c93ad8f6f02330392a74284eea09b73ae47542e059593295dc8976dc3086ef88c93ed714a4af472549e9f545604e550278603b4c6a66b6c7b3091785f58e536e0076def\\"}","address":"0xf39fd6e51aad88f6f4ce6ab8827279cfffb92266","createdAt":"1700000000000","version":1}'

const FOLDER = `/${APPLICATION_ID}/wallet-backups`
const [ADDRESS = ''] = PHRASE_ADDRESSES
const OTHER_PHRASE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'
const backup = {mnemonic: PHRASE, password: 'secret'}

beforeEach(resetCloud)
afterEach(() => {
  vi.restoreAllMocks()
  pretendOs('android')
})

/**
 * Puts raw texts past formatBackupFile, so that a test can plant damaged or foreign files. The
 * sign-in comes first because Google Drive refuses calls without a token, and the parent folder is
 * made before its child.
 */
async function putFiles(files: Record<string, string>) {
  await loginIfNeeded()
  await cloudFiles.makeFolder(`/${APPLICATION_ID}`)
  await cloudFiles.makeFolder(FOLDER)
  for (const [name, text] of Object.entries(files)) await cloudFiles.write(`${FOLDER}/${name}`, text)
}

describe.each(['android', 'ios'] as const)('on %s', os => {
  beforeEach(() => pretendOs(os))

  it('keeps one file for a phrase, in its fixed place and form', async () => {
    // A look must not make the folder: a new iPhone would get a second one beside that which iCloud brings.
    expect(await getBackupsFromCloud()).toEqual([])
    expect(await cloudFiles.exists(FOLDER)).toBe(false)
    await saveMnemonicToCloud(backup)
    // The clock is fixed only between the two saves. The time expected below can therefore come
    // from the second save alone, which shows that it replaced the first file.
    vi.spyOn(Date, 'now').mockReturnValue(1_700_000_000_000)
    expect(await saveMnemonicToCloud(backup)).toBe(ADDRESS)

    expect(await cloudFiles.list(FOLDER)).toEqual([ADDRESS])
    const text = await cloudFiles.read(`${FOLDER}/${ADDRESS}`)
    // The cipher text is taken from the file itself and quoted again as JSON. The comparison as
    // text then pins everything around it: the names of the keys, their order, and that no other
    // key is added.
    const encrypted = JSON.stringify(JSON.parse(text).mnemonicEncrypted)
    expect(text).toBe(
      `{"mnemonicEncrypted":${encrypted},"address":"${ADDRESS}","createdAt":"1700000000000","version":1}`,
    )
    expect(text).not.toMatch(/junk|secret/)

    await deleteAllBackups()
    expect(await getBackupsFromCloud()).toEqual([])
  })

  it('fails a listing whole when a file cannot be fetched', async () => {
    await putFiles({one: '{}'})
    pretendCloud({fault: 'fails downloads'})
    // On iOS readFile asks for a download first and throws its own error when that fails. On
    // Android it reads directly, and the cloud's error comes through unchanged.
    await expect(getBackupsFromCloud()).rejects.toThrow(os === 'ios' ? 'cant download file' : 'Could not read')
  })

  it('restores the others when one file never left a phone that was lost', async () => {
    await putFiles({one: '{}', lost: '{}'})
    const {read} = cloudFiles
    // Calls the read taken before the spy was set; cloudFiles.read would lead back into this
    // function without end.
    const gone = (path: string) => (path.endsWith('/lost') ? Promise.reject(new Error('Gone')) : read(path))
    vi.spyOn(cloudFiles, 'read').mockImplementation(gone)
    expect(await findBackupsToRestore()).toMatchObject({backups: [{filename: 'one'}], isWhole: false})
    // Now neither file can be read. With failures and not one backup, an empty list would look
    // like a cloud without backups, so the first failure is thrown.
    pretendCloud({fault: 'fails downloads'})
    await expect(findBackupsToRestore()).rejects.toThrow()
  })

  it('calls only iCloud unavailable', async () => {
    pretendCloud({fault: 'unavailable'})
    expect(await detectCloudIsAvailable()).toBe(os === 'android')
  })
})

it('lists the oldest first and passes over foreign files', async () => {
  await putFiles({
    undated: '{"filename":"other","extra":1}',
    late: '{"createdAt":"1700000000002"}',
    notes: 'plain text',
    nothing: 'null',
    early: '{"createdAt":"1700000000001","version":7}',
  })
  // The strict comparison also tells an absent key from one that is undefined. "notes" is no JSON
  // and "nothing" is no object, so both drop out. "undated" loses its own "filename" and "extra",
  // and goes last for want of a time.
  expect(await getBackupsFromCloud()).toStrictEqual([
    {filename: 'early', createdAt: '1700000000001', version: 7},
    {filename: 'late', createdAt: '1700000000002'},
    {filename: 'undated'},
  ])
  expect(await getBackupsFromCloud(['late'])).toMatchObject([{filename: 'late'}])
})

it('opens a file of the first release, and only the backups of the given password', async () => {
  await putFiles({[ADDRESS]: FIRST_RELEASE_FILE, foreign: '{}'})
  await saveMnemonicToCloud({mnemonic: OTHER_PHRASE, password: 'another'})
  const files = await getBackupsFromCloud()
  // The file "foreign" has no cipher text and the third has another password. Both fail to decrypt
  // and are left out, without failing the call.
  expect(await decryptFiles({password: 'secret', files})).toMatchObject([{address: ADDRESS, mnemonic: PHRASE}])
  expect(await decryptFiles({password: 'wrong', files})).toEqual([])
})

// Each row breaks a different check. A cut text no longer parses, so no entry comes back; two more
// digits in the data make the decryption fail; one more 0 in the address leaves the phrase
// readable, but the address no longer equals the filename.
it.each([
  {file: 'is cut off', change: (text: string) => text.slice(0, -10)},
  {file: 'has damaged data', change: (text: string) => text.replace('\\"data\\":\\"', '$&00')},
  {file: 'has a damaged address', change: (text: string) => text.replace('"address":"0x', '$&0')},
  {
    file: 'holds another phrase',
    mnemonic: OTHER_PHRASE,
    // This file opens with the same password and bears the right address, yet holds PHRASE instead
    // of OTHER_PHRASE. Only the comparison of the phrases can find that.
    change: (text: string) => JSON.stringify({...JSON.parse(FIRST_RELEASE_FILE), address: JSON.parse(text).address}),
  },
])('does not call it a backup when the file that comes back $file', async ({mnemonic = PHRASE, change}) => {
  const {write} = cloudFiles
  // Only the first write is damaged. Later ones reach the real write again, which lets the retry
  // at the end succeed.
  vi.spyOn(cloudFiles, 'write').mockImplementationOnce((path, text) => write(path, change(text)))
  await expect(saveAndVerifyBackup({...backup, mnemonic})).rejects.toThrow('did not arrive whole')
  expect(await cloudFiles.list(FOLDER)).toEqual([])
  await saveAndVerifyBackup({...backup, mnemonic})
})

it('never puts a whole backup at risk for another attempt', async () => {
  const {write} = cloudFiles
  // The first write goes through and any later one would ruin the file. The second save must
  // therefore wait for the first, find its file whole and write nothing.
  vi.spyOn(cloudFiles, 'write')
    .mockImplementation(path => write(path, 'damaged'))
    .mockImplementationOnce(write)
  await Promise.all([saveAndVerifyBackup(backup), saveAndVerifyBackup(backup)])
  pretendCloud({fault: 'fails downloads'})
  // A file that exists but cannot be fetched may still be whole, so the save rejects before it
  // writes. The phrase read below shows that the file was left alone.
  await expect(saveAndVerifyBackup(backup)).rejects.toThrow('Could not read')

  pretendCloud({})
  const files = await getBackupsFromCloud()
  expect(await decryptFiles({password: backup.password, files})).toMatchObject([{mnemonic: PHRASE}])
})

it('does not call it a backup while iCloud keeps the file on the phone', async () => {
  pretendOs('ios')
  pretendCloud({fault: 'holds uploads'})
  await expect(saveAndVerifyBackup(backup)).rejects.toThrow('has not left the phone')
  // The second try finds the file that the first one wrote.
  await expect(saveAndVerifyBackup(backup)).rejects.toThrow('has not left the phone')

  pretendCloud({})
  await saveAndVerifyBackup(backup)
})
