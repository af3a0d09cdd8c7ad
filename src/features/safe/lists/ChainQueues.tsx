import type {UseQueryResult} from '@tanstack/react-query'
import {Fragment, type ReactNode, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet} from 'react-native'
import {isServed} from '@/core/safe/client/SafeApiKit'
import type {Pending} from '@/core/safe/facade/onEveryNetwork'
import {useGnosisNetworks, useSyncedNetworks} from '@/core/safe/hooks/safeQueries'
import {type ChainTab, getTabs} from '@/core/safe/queue/getTabs'
import type {QueueSource} from '@/core/safe/queue/useVerifiedQueue'
import {UnderlinedTabs} from '@/ui/classic/UnderlinedTabs'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {QueueNotice} from './QueueNotice'

interface ChainQueuesProps<Item> {
  address: string
  pending: UseQueryResult<Pending<Item> | null>
  dateOf: (item: Item) => string
  /** Draws the list of the chosen chain. */
  children: (source: QueueSource<Item>) => ReactNode
}

/** A tab for each chain of a Safe. The first one is chosen, and again whenever another comes first. */
export function ChainQueues<Item>({address, pending, dateOf, children}: ChainQueuesProps<Item>) {
  const {t} = useTranslation()
  useSyncedNetworks(address)
  const networks = useGnosisNetworks({address})
  const tabs = getTabs(networks.data ?? [], pending.data, dateOf)
  const first = tabs[0]?.chain.enum
  const [choice, setChoice] = useState({first, chosen: first})
  if (choice.first !== first) setChoice({first, chosen: first})
  const tab = tabs.find(({chain}) => chain.enum === choice.chosen)

  if (networks.isError) return <LoadFailure onRetry={networks.refetch} />
  return (
    <>
      <UnderlinedTabs
        tabs={tabs.map(one => ({key: one.chain.enum, title: titleOf(one)}))}
        value={choice.chosen}
        onChange={chosen => setChoice({first, chosen})}
        style={styles.tabs}
      />
      {tab && (
        <Fragment key={tab.chain.enum}>
          {isServed(tab.chain.network) ? (
            children({...tab, address, isFetching: pending.isFetching, reload: pending.refetch})
          ) : (
            <QueueNotice text={t('page.safeQueue.notServed')} />
          )}
        </Fragment>
      )}
    </>
  )
}

/** The count of a chain that has not answered is unknown, not 0. */
function titleOf({chain, items, hasFailed}: ChainTab<unknown>): string {
  return `${chain.name} (${items && !hasFailed ? items.length : '-'})`
}

const styles = StyleSheet.create({tabs: {paddingHorizontal: 20}})
