import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import type {KeyringAccount} from '@/core/accounts/Account'
import {useSwitchSceneCurrentAccount} from '@/core/accounts/scenes/useSwitchSceneCurrentAccount'
import type {Chain} from '@/core/foundation/chains/Chain'
import {messageOf} from '@/core/foundation/errors'
import {ignoreUserRejection} from '@/core/foundation/ProviderError'
import {useSendRoutes} from '@/core/recipients/useSendRoutes'
import type {SafeBasicInfo, SafeTransactionRecord} from '@/core/safe/client/safeRecords'
import {useIsBeingExecuted} from '@/core/safe/queue/executions'
import {rejectTransaction, viewTransaction} from '@/core/safe/queue/queueRequests'
import {isExecutable} from '@/core/safe/queue/verifiedRecords'
import {Button} from '@/ui/classic/Button'
import {Tip} from '@/ui/components/Tip'
import {useAction} from '@/ui/hooks/useAction'
import {roundedFont} from '@/ui/theme/fontFaces'
import {toast} from '@/ui/toast/toast'
import {GnosisTransactionConfirmations} from '../cards/GnosisTransactionConfirmations'
import {QueueCard} from '../cards/QueueCard'
import {GnosisTransactionExplain} from './GnosisTransactionExplain'
import {type ReplaceChoice, ReplacePopup} from './ReplacePopup'

/** What all cards of one chain's queue share. */
export interface TransactionQueue {
  account: KeyringAccount
  chain: Chain
  safeInfo: SafeBasicInfo
  onSubmit: (record: SafeTransactionRecord) => void
  reload: () => Promise<unknown>
}

interface GnosisTransactionItemProps {
  record: SafeTransactionRecord
  queue: TransactionQueue
  style?: StyleProp<ViewStyle>
}

/** A queued transaction, which can be signed, executed or replaced. */
export function GnosisTransactionItem({record, queue, style}: GnosisTransactionItemProps) {
  const {account, chain, safeInfo, onSubmit, reload} = queue
  const {t} = useTranslation()
  const nonce = Number(record.nonce)
  const isPending = useIsBeingExecuted({safeAddress: account.address, chainId: chain.id, nonce})
  const canExec = isExecutable(record, safeInfo) && !isPending
  // Until the card shows a new signature it cannot be opened again.
  const view = useAction(() => viewTransaction(account, chain.id, record).then(reload), {
    onError(error) {
      // A failure may have left a signature there too.
      void reload()
      toast.info(messageOf(error))
    },
  })
  return (
    <QueueCard date={record.submissionDate} nonce={nonce} style={style}>
      <GnosisTransactionExplain
        record={record}
        safe={account.address}
        chain={chain}
        canExec={canExec}
        onView={view.run}
        isViewLoading={view.isBusy}
      />
      <GnosisTransactionConfirmations confirmations={record.confirmations} safeInfo={safeInfo} />
      <View style={styles.buttons}>
        <Tip
          content={
            isPending
              ? t('page.miniSignFooterBar.stillPending')
              : t('page.safeQueue.LowerNonceError', {nonce: safeInfo.nonce})
          }
          noPressable={canExec}
          parentWrapperStyle={styles.half}
        >
          <Button
            title={t('page.safeQueue.submitBtn')}
            height={44}
            titleStyle={styles.title}
            disabled={!canExec}
            onPress={() => onSubmit(record)}
          />
        </Tip>
        <ReplaceButton record={record} queue={queue} />
      </View>
    </QueueCard>
  )
}

function ReplaceButton({record, queue: {account, chain, reload}}: GnosisTransactionItemProps) {
  const {t} = useTranslation()
  const [isAsking, setIsAsking] = useState(false)
  const {switchSceneCurrentAccount} = useSwitchSceneCurrentAccount()
  const {navigateToSendPolyScreen} = useSendRoutes()

  const {run: handleReplace} = useAction(async (choice: ReplaceChoice) => {
    setIsAsking(false)
    if (choice === 'reject')
      return rejectTransaction(account, chain.id, record)
        .finally(() => void reload())
        .catch(ignoreUserRejection)
    await switchSceneCurrentAccount('MakeTransactionAbout', account)
    const safeInfo = {address: account.address, nonce: Number(record.nonce), chainId: chain.id}
    return navigateToSendPolyScreen(true, {safeInfo})
  })

  return (
    <>
      <Button
        ghost
        title={t('page.safeQueue.replaceBtn')}
        height={44}
        containerStyle={styles.half}
        titleStyle={styles.title}
        onPress={() => setIsAsking(true)}
      />
      <ReplacePopup visible={isAsking} onClose={() => setIsAsking(false)} onSelect={handleReplace} />
    </>
  )
}

const styles = StyleSheet.create({
  buttons: {flexDirection: 'row', gap: 12},
  half: {flex: 1},
  title: roundedFont(15, '500', 20),
})
