import {useEffect, useEffectEvent, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet} from 'react-native'
import type {KeyringAccount} from '@/core/accounts/Account'
import {countOf} from '@/core/safe/facade/onEveryNetwork'
import {useGnosisQueueTotalPending} from '@/core/safe/hooks/safeQueries'
import {NormalScreenContainer} from '@/ui/classic/NormalScreenContainer'
import {PillsSwitch} from '@/ui/components/PillsSwitch'
import {useLeaveWithout} from '@/ui/navigation/useLeaveWithout'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {useSafeSetNavigationOptions} from '@/ui/navigation/useSafeSetNavigationOptions'
import {GnosisMessageQueue} from './messages/GnosisMessageQueue'
import {GnosisTransactionQueue} from './transactions/GnosisTransactionQueue'

/** Everything that waits for the owners of one Safe. */
export function GnosisQueueScreen() {
  const {account} = useRouteParams<'GnosisTransactionQueue'>()
  useLeaveWithout(account)
  return account ? <Queue account={account} /> : null
}

function Queue({account}: {account: KeyringAccount}) {
  const {t} = useTranslation()
  const {pendingTxs, messages, total} = useGnosisQueueTotalPending(account)
  const [side, setSide] = useState<'transaction' | 'message'>('transaction')

  const {setNavigationOptions} = useSafeSetNavigationOptions()
  const showTitle = useEffectEvent((title: string) => setNavigationOptions({title}))
  const title = t('page.safeQueue.title', {total})
  useEffect(() => showTitle(title), [title])

  return (
    <NormalScreenContainer>
      <PillsSwitch
        options={[
          {key: 'transaction', label: t('page.safeQueue.transactionTab', {total: countOf(pendingTxs)})},
          {key: 'message', label: t('page.safeQueue.messageTab', {total: countOf(messages)})},
        ]}
        value={side}
        onTabChange={setSide}
        style={styles.pills}
        itemStyle={styles.pill}
      />
      {side === 'transaction' ? <GnosisTransactionQueue account={account} /> : <GnosisMessageQueue account={account} />}
    </NormalScreenContainer>
  )
}

const styles = StyleSheet.create({pills: {marginTop: 12, marginBottom: 6}, pill: {minWidth: 120}})
