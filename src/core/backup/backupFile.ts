import {APPLICATION_ID} from '@/core/foundation/config/constants'
import {isRecord} from '@/core/foundation/isRecord'

export const BACKUP_FOLDER = `/${APPLICATION_ID}/wallet-backups`

/** One seed phrase in the cloud. Every later version must read it, so its place and form never change. */
interface CloudBackupFile {
  mnemonicEncrypted: string
  /** The phrase's first address, which also names the file. */
  address: string
  /** Milliseconds since 1970, as digits. */
  createdAt: string
  version: 1
}

const KEYS: (keyof CloudBackupFile)[] = ['mnemonicEncrypted', 'address', 'createdAt', 'version']

/** What a file of the folder says. It may be damaged or foreign, so no value is certain. */
export type CloudBackupEntry = {filename: string} & {[Key in keyof CloudBackupFile]?: unknown}

export function backupPath(filename: string): string {
  return `${BACKUP_FOLDER}/${filename}`
}

export function formatBackupFile(mnemonicEncrypted: string, address: string): string {
  const file: CloudBackupFile = {mnemonicEncrypted, address, createdAt: String(Date.now()), version: 1}
  return JSON.stringify(file)
}

/** Nothing for a text that is no JSON object. */
export function parseBackupFile(filename: string, text: string): CloudBackupEntry | undefined {
  try {
    const file: unknown = JSON.parse(text)
    if (!isRecord(file)) return undefined
    return {filename, ...Object.fromEntries(KEYS.filter(key => key in file).map(key => [key, file[key]]))}
  } catch {
    return undefined
  }
}
