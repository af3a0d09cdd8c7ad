/*
 * Shows what the SQLite library reports about itself and how many token records the database
 * holds. The two topics read through separate hooks, so each draws its own failure with its own
 * retry and the other stays usable. Storing tokens and counting them are separate presses: nothing
 * here starts a count after a sync.
 */
import {preferenceService} from '@/core/container'
import {useSQLiteInfo} from '@/core/database/useSQLiteInfo'
import {messageOf} from '@/core/foundation/errors'
import {batchQueryTokensWithLocalCache} from '@/core/portfolio/sync/syncAssets'
import {useAssetsBasicInfo} from '@/core/portfolio/sync/useAssetsBasicInfo'
import {Button} from '@/ui/components/Button'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {useAction} from '@/ui/hooks/useAction'
import {Paragraph, Showcase, Strong, Summary, Topic} from './Showcase'

export function DevDataSQLite() {
  return (
    <Showcase title="SQLite">
      <Summary>
        This screen shows the basic capability for high-performance Data Workflow, which is based on the SQLite
        database.
      </Summary>
      <LibraryFacts />
      <TokenTable />
    </Showcase>
  )
}

function LibraryFacts() {
  // An empty version or source id turns into '-' through `||`. `thread_safe` goes through `??` and
  // `String` instead, so 0 or false is still printed and only null or undefined becomes '-'.
  const {sqliteInfo, error, refetch} = useSQLiteInfo({enableAutoFetch: true})
  return (
    <Topic title="SQLite information">
      <Paragraph>version: {sqliteInfo?.version || '-'}</Paragraph>
      <Paragraph>source_id: {sqliteInfo?.source_id || '-'}</Paragraph>
      <Paragraph>thread_safe: {String(sqliteInfo?.thread_safe ?? '-')}</Paragraph>
      {error && <LoadFailure message={messageOf(error)} onRetry={refetch} />}
    </Topic>
  )
}

function TokenTable() {
  // Without a fallback account this is undefined, and the address line shows '-'.
  const address = preferenceService.getFallbackAccount()?.address
  const {assetsInfo, error, fetchAssetsInfo} = useAssetsBasicInfo({enableAutoFetch: true})
  // With no address the action returns undefined and no query starts, so the button can be pressed
  // in that state too.
  const sync = useAction(() => (address ? batchQueryTokensWithLocalCache({user_id: address}) : undefined))
  return (
    <Topic title="Account's data">
      <Strong>Table tokenitem</Strong>
      <Paragraph>Address: {address ?? '-'}</Paragraph>
      <Paragraph>uniq id on tokenitem table: {assetsInfo.uniqueChainAddressCount}</Paragraph>
      <Paragraph>Total records: {assetsInfo.totalRecords}</Paragraph>
      {error && <LoadFailure message={messageOf(error)} onRetry={fetchAssetsInfo} />}
      <Button title="Sync Tokens" loading={sync.isBusy} onPress={() => void sync.run()} />
      <Button title="Fetch Assets Info" onPress={() => void fetchAssetsInfo()} />
    </Topic>
  )
}
