import {appEncryptor} from '@/core/container'
import {getAddressFromMnemonic} from '@/core/keyring/apis/apiMnemonic'
import {cloudFiles, googleSignIn} from '@/platform/cloud'
import {osName} from '@/platform/os'
import {BACKUP_FOLDER, backupPath, type CloudBackupEntry, formatBackupFile, parseBackupFile} from './backupFile'
import {loginIfNeeded} from './googleLogin'

export interface Backup {
  mnemonic: string
  password: string
}

/** On Android the sign-in decides. */
export async function detectCloudIsAvailable(): Promise<boolean> {
  return osName() === 'ios' ? cloudFiles.isAvailable() : true
}

/** Gives the file's name. An earlier backup of the same phrase is replaced. */
export async function saveMnemonicToCloud({mnemonic, password}: Backup): Promise<string> {
  await loginIfNeeded()
  await makeFolder(BACKUP_FOLDER)
  const mnemonicEncrypted = await appEncryptor.encrypt(password, mnemonic)
  const address = await getAddressFromMnemonic(mnemonic, 0)
  await cloudFiles.write(backupPath(address), formatBackupFile(mnemonicEncrypted, address))
  return address
}

/** All backups, or those of the given names, the oldest first. Rejects when one cannot be fetched. */
export async function getBackupsFromCloud(filenames?: readonly string[]): Promise<CloudBackupEntry[]> {
  const {backups, failures} = await readBackups(filenames)
  if (failures.length) throw failures[0]
  return backups
}

interface FoundBackups {
  backups: CloudBackupEntry[]
  /** False when the cloud has more, which could not be read. */
  isWhole: boolean
  /** The Google account that was searched. */
  account?: string
}

/**
 * All backups that can be fetched. iCloud also lists a file that never left a phone which is lost by now, and that one
 * must not keep the others from their owner.
 */
export async function findBackupsToRestore(): Promise<FoundBackups> {
  const {backups, failures} = await readBackups()
  if (failures.length && !backups.length) throw failures[0]
  return {backups, isWhole: !failures.length, account: osName() === 'android' ? googleSignIn.email() : undefined}
}

/** It makes no folder: a new iPhone would add one of the same name to that which iCloud is about to bring. */
async function readBackups(filenames?: readonly string[]) {
  await loginIfNeeded()
  const backups: CloudBackupEntry[] = []
  const failures: unknown[] = []
  for (const filename of filenames ?? (await cloudFiles.list(BACKUP_FOLDER))) {
    try {
      const entry = parseBackupFile(filename, await readFile(backupPath(filename)))
      if (entry) backups.push(entry)
    } catch (error) {
      failures.push(error)
    }
  }
  return {backups: backups.sort(oldestFirst), failures}
}

/** The backups that this password opens, with their phrases. */
export async function decryptFiles({password, files}: {password: string; files: readonly CloudBackupEntry[]}) {
  const opened: (CloudBackupEntry & {mnemonic: string})[] = []
  for (const file of files) {
    const mnemonic = await appEncryptor.decrypt(password, String(file.mnemonicEncrypted)).catch(() => undefined)
    if (typeof mnemonic === 'string') opened.push({...file, mnemonic})
  }
  return opened
}

/** On Android the caller signs in first. */
export async function deleteAllBackups(): Promise<void> {
  for (const filename of await cloudFiles.list(BACKUP_FOLDER)) await cloudFiles.remove(backupPath(filename))
}

/** The times are texts of equal length. An entry without one comes last. */
function oldestFirst({createdAt: a}: CloudBackupEntry, {createdAt: b}: CloudBackupEntry): number {
  if (a === undefined || b === undefined) return Number(a === undefined) - Number(b === undefined)
  return Number(String(a) > String(b)) - Number(String(a) < String(b))
}

async function makeFolder(folder: string): Promise<void> {
  if (!folder || (await cloudFiles.exists(folder))) return
  await makeFolder(folder.slice(0, folder.lastIndexOf('/')))
  await cloudFiles.makeFolder(folder)
}

async function readFile(path: string): Promise<string> {
  if (osName() === 'ios' && !(await cloudFiles.download(path))) throw new Error('cant download file')
  return cloudFiles.read(path)
}
