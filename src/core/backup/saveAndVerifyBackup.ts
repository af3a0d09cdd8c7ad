import PQueue from 'p-queue'
import {getAddressFromMnemonic} from '@/core/keyring/apis/apiMnemonic'
import {cloudFiles} from '@/platform/cloud'
import {backupPath} from './backupFile'
import {type Backup, decryptFiles, getBackupsFromCloud, saveMnemonicToCloud} from './cloudBackups'
import {loginIfNeeded} from './googleLogin'

/**
 * A backup goes on when its sheet is closed. A second one must not write while the first checks the same file, nor make
 * the folder too: Google Drive would have two, and find only what lies in one of them.
 */
const backups = new PQueue({concurrency: 1})

/** Resolves only when the cloud holds the file and has given the same phrase back. The person may keep no other copy. */
export function saveAndVerifyBackup(backup: Backup): Promise<void> {
  return backups.add(async () => {
    const filename = await getAddressFromMnemonic(backup.mnemonic, 0)
    await loginIfNeeded()
    await saveWhole(filename, backup)
    // iCloud answers a read from the phone's own copy, also when the phone is offline or the account is full.
    if (!(await cloudFiles.uploaded(backupPath(filename)))) throw new Error('The backup has not left the phone')
  })
}

async function saveWhole(filename: string, backup: Backup): Promise<void> {
  // A wallet may already rely on the file of an earlier attempt, and another upload could damage it.
  if ((await cloudFiles.exists(backupPath(filename))) && (await comesBackWhole(filename, backup))) return

  await saveMnemonicToCloud(backup)
  if (await comesBackWhole(filename, backup)) return
  // Left there, it would be offered for a restore, and no password would open it.
  await cloudFiles.remove(backupPath(filename))
  throw new Error('The backup did not arrive whole')
}

/** Rejects when the file cannot be fetched: that says nothing about what it holds. */
async function comesBackWhole(filename: string, {mnemonic, password}: Backup): Promise<boolean> {
  const [readBack] = await decryptFiles({password, files: await getBackupsFromCloud([filename])})
  return readBack?.mnemonic === mnemonic && readBack.address === filename
}
