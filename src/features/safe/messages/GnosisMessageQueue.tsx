import type {KeyringAccount} from '@/core/accounts/Account'
import type {SafeMessageRecord} from '@/core/safe/client/safeRecords'
import {useGnosisPendingMessages} from '@/core/safe/hooks/safeQueries'
import {type QueueSource, useVerifiedQueue} from '@/core/safe/queue/useVerifiedQueue'
import {verifiedMessages} from '@/core/safe/queue/verifiedRecords'
import {ChainQueues} from '../lists/ChainQueues'
import {QueueList} from '../lists/QueueList'
import {GnosisMessageQueueItem} from './GnosisMessageQueueItem'

/** The messages of a Safe that lack confirmations. */
export function GnosisMessageQueue({account}: {account: KeyringAccount}) {
  const pending = useGnosisPendingMessages(account)
  return (
    <ChainQueues address={account.address} pending={pending} dateOf={({created}) => created}>
      {source => <GnosisMessageQueueList account={account} source={source} />}
    </ChainQueues>
  )
}

function GnosisMessageQueueList({account, source}: {account: KeyringAccount; source: QueueSource<SafeMessageRecord>}) {
  const queue = useVerifiedQueue(source, verifiedMessages)
  return (
    <QueueList
      queue={queue}
      texts="page.safeMessageQueue"
      keyOf={({messageHash}) => messageHash}
      renderRow={(record, safe) => (
        <GnosisMessageQueueItem record={record} safe={safe} account={account} reload={queue.reload} />
      )}
    />
  )
}
