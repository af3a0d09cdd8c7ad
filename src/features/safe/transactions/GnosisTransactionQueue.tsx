/*
 * Shows the pending transactions of a Safe chain by chain and lets the person execute one of them.
 * The pending query feeds `ChainQueues`, which hands a source to a list; the list runs it through
 * `useVerifiedQueue` and draws one group per nonce. Submitting in a group only stores a hash,
 * which opens the account popup. The account picked there executes the transaction, and the queue
 * is reloaded whatever the outcome.
 */
import {useEffect, useEffectEvent, useState} from 'react'
import type {KeyringAccount} from '@/core/accounts/Account'
import {ignoreUserRejection} from '@/core/foundation/ProviderError'
import type {SafeTransactionRecord} from '@/core/safe/client/safeRecords'
import {useGnosisPendingTxs} from '@/core/safe/hooks/safeQueries'
import {onTxChange} from '@/core/safe/queue/executions'
import {executeTransaction} from '@/core/safe/queue/queueRequests'
import {type QueueSource, useVerifiedQueue} from '@/core/safe/queue/useVerifiedQueue'
import {verifiedTransactions} from '@/core/safe/queue/verifiedRecords'
import {useReturnHome} from '@/features/history/useReturnHome'
import {t} from '@/i18n'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {toast} from '@/ui/toast/toast'
import {ChainQueues} from '../lists/ChainQueues'
import {QueueList} from '../lists/QueueList'
import {AccountSelectPopup} from './AccountSelectPopup'
import {GnosisTransactionNonceGroup} from './GnosisTransactionNonceGroup'

/** The transactions of a Safe that are not executed yet. */
export function GnosisTransactionQueue({account}: {account: KeyringAccount}) {
  const pending = useGnosisPendingTxs(account)
  return (
    <ChainQueues address={account.address} pending={pending} dateOf={({submissionDate}) => submissionDate}>
      {source => <GnosisTransactionQueueList account={account} source={source} />}
    </ChainQueues>
  )
}

interface ListProps {
  account: KeyringAccount
  source: QueueSource<SafeTransactionRecord>
}

function GnosisTransactionQueueList({account, source}: ListProps) {
  const {chain} = source
  const queue = useVerifiedQueue(source, verifiedTransactions)
  const {reload} = queue
  const safe = queue.checked?.safe
  // Lets the subscription below be made once and still call the `reload` of the latest render.
  const onMined = useEffectEvent(reload)
  // `onTxChange` returns the function that ends the subscription, and the effect passes it on as
  // its cleanup.
  useEffect(() => onTxChange(() => void onMined()), [])
  const returnHome = useReturnHome()
  // Holds the hash and not the record, so that each render looks the transaction up in the current
  // rows. When a reload drops it, `toExecute` becomes undefined and the popup closes by itself.
  const [chosen, setChosen] = useState<string>()
  // Once it has been executed, there is nothing left to submit.
  const toExecute = queue.checked?.rows.flatMap(({txs}) => txs).find(({safeTxHash}) => safeTxHash === chosen)

  // Runs only after a successful execution. Clearing the choice closes the popup before the screen
  // is left.
  function leave() {
    toast.success(t('page.safeQueue.submitted'))
    setChosen(undefined)
    returnHome()
  }

  const handleConfirm = useVisitAction(async (visit, executor: KeyringAccount) => {
    // A reload can take the transaction away while the popup is still closing, so a late choice of
    // account ends here.
    if (!safe || !toExecute) return
    const execution = executeTransaction(executor, safe, toExecute, visit).then(leave, ignoreUserRejection)
    // It may have failed because another owner was faster.
    await execution.finally(() => void reload())
  })

  return (
    <>
      <QueueList
        queue={queue}
        texts="page.safeQueue"
        keyOf={({nonce}) => String(nonce)}
        renderRow={({txs}, {info}) => (
          <GnosisTransactionNonceGroup
            txs={txs}
            queue={{account, chain, safeInfo: info, onSubmit: ({safeTxHash}) => setChosen(safeTxHash), reload}}
          />
        )}
      />
      <AccountSelectPopup
        visible={toExecute !== undefined}
        owners={safe?.info.owners ?? []}
        chain={chain}
        isLoading={handleConfirm.isBusy}
        onChange={handleConfirm.run}
        onCancel={() => setChosen(undefined)}
      />
    </>
  )
}
