import {useQuery} from '@tanstack/react-query'
import {useTranslation} from 'react-i18next'
import {useMyAccounts} from '@/core/accounts/list/useAccounts'
import {messageOf} from '@/core/foundation/errors'
import {sortByTime} from '@/core/history/list/HistoryDisplayItem'
import {readRemotePages} from '@/core/history/list/remotePages'
import {t, translateMessage} from '@/i18n'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {Text} from '@/ui/components/Text'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {toast} from '@/ui/toast/toast'
import {HistoryList} from './HistoryList'

/** The whole remote history of several addresses, without the scams. */
export function HistoryFilterScamScreen() {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const {addresses: given, isForMultipleAddress} = useRouteParams<'HistoryFilterScam'>()
  const {accounts} = useMyAccounts()
  const addresses = [...new Set((given ?? accounts).map(({address}) => address.toLowerCase()))].sort()
  const {data, isFetching, refetch} = useQuery({
    queryKey: ['scamFreeHistory', addresses],
    queryFn: () => readScamFree(addresses),
    structuralSharing: false,
  })
  return (
    <NormalScreenContainer2024 type="tx-page">
      <HistoryList
        list={data?.list ?? []}
        header={isFetching && <Text style={styles.hint}>{t('page.transactions.filterScam.loading')}</Text>}
        loading={isFetching}
        hasFailed={data?.hasFailed}
        onRefresh={data?.hasFailed ? refetch : undefined}
        isForMultipleAddress={isForMultipleAddress}
        isNeedFetchFromApi
        firstFetchDone
      />
    </NormalScreenContainer2024>
  )
}

function failureText(address: string, error: unknown): string {
  return t('page.transactions.loadFailed', {address, reason: translateMessage(messageOf(error))})
}

async function readScamFree(addresses: string[]) {
  const pages = await readRemotePages(
    addresses.map(id => ({id})),
    (address, error) => toast.error(failureText(address, error)),
  )
  const items = pages.flatMap(page => page.items).filter(item => !item.is_scam)
  return {list: sortByTime(items), hasFailed: pages.some(page => page.hasFailed)}
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  hint: {...roundedFont(14, '400', 18), marginTop: 12, textAlign: 'center', color: colors2024['neutral-body']},
}))
