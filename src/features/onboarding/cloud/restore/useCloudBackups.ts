import {useQuery} from '@tanstack/react-query'
import {useState} from 'react'
import {useSeedPhrase} from '@/core/accounts/list/useSeedPhrase'
import type {CloudBackupEntry} from '@/core/backup/backupFile'
import {findBackupsToRestore} from '@/core/backup/cloudBackups'
import {logout} from '@/core/backup/googleLogin'
import {isSameAddress, isValidHexAddress} from '@/core/foundation/format/address'
import {WAITS_FOR_PRESS} from '@/core/foundation/query/failedQueries'
import {osName} from '@/platform/os'
import {useVisitAction} from '@/ui/hooks/useVisitAction'

/** What the card of one backup shows. */
export interface BackupCard {
  filename: string
  /** Its place among all backups, from 1. */
  number: number
  address: string
  /** In milliseconds. Missing when the file does not say. */
  createdAt?: number
  imported: boolean
  selected: boolean
  onPress: () => void
}

/** The backups in the cloud, and which of them to restore: at first all that the wallet does not have. */
export function useCloudBackups() {
  const listing = useQuery({queryKey: ['cloudBackups'], queryFn: findBackupsToRestore, meta: WAITS_FOR_PRESS})
  const {seedPhraseList} = useSeedPhrase()
  const [unticked, setUnticked] = useState<readonly string[]>([])

  // Google asks for an account only when nobody is signed in.
  const {run: changeAccount} = useVisitAction(async visit => {
    await logout()
    if (!visit.aborted) await listing.refetch()
  })

  const {backups = [], isWhole = true, account} = listing.data ?? {}
  const accounts = seedPhraseList.flatMap(({list}) => list)
  const isImported = (backup: CloudBackupEntry) =>
    accounts.some(({address}) => isSameAddress(address, addressOf(backup)))
  const files = backups.filter(backup => !isImported(backup) && !unticked.includes(backup.filename))

  function toggle(filename: string) {
    setUnticked(names => (names.includes(filename) ? names.filter(name => name !== filename) : [...names, filename]))
  }

  function cardOf(backup: CloudBackupEntry, index: number): BackupCard | [] {
    const {filename} = backup
    const address = addressOf(backup)
    if (!address) return []
    const marks = {imported: isImported(backup), selected: files.includes(backup)}
    const createdAt = Number(backup.createdAt) || undefined
    return {filename, number: index + 1, address, createdAt, ...marks, onPress: () => toggle(filename)}
  }

  function status(): 'loading' | 'failed' | 'listed' | 'empty' {
    if (listing.isFetching) return 'loading'
    if (listing.isError) return 'failed'
    return backups.length ? 'listed' : 'empty'
  }

  return {
    status: status(),
    count: backups.length,
    cards: backups.flatMap(cardOf),
    files,
    /** False when the cloud has more, which could not be read. */
    isWhole,
    retry: listing.refetch,
    /** Whose Google Drive was searched, once it has answered. iOS has no choice of accounts. */
    googleAccount:
      osName() === 'android' ? {email: listing.isError ? undefined : account, change: changeAccount} : undefined,
  }
}

function addressOf({address}: CloudBackupEntry): string | undefined {
  return typeof address === 'string' && isValidHexAddress(address) ? address : undefined
}
