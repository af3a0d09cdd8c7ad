/*
 * Shows a token's latest transactions and leads on to the full history. useLatestOfToken gives the
 * rows for the addresses and says whether there are more, which decides if the section offers the
 * way on. isForMultipleAddress has to suit the addresses passed in, as it goes to the rows and
 * also picks the history screen.
 */
import {useTranslation} from 'react-i18next'
import type {Account} from '@/core/accounts/Account'
import {useSwitchSceneCurrentAccount} from '@/core/accounts/scenes/useSwitchSceneCurrentAccount'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import type {HistoryToken} from '@/core/history/list/HistoryDisplayItem'
import {transactionKey} from '@/core/history/list/listEntries'
import {useLatestOfToken} from '@/core/history/list/useLatestOfToken'
import {HistoryItem} from '@/features/history/HistoryItem'
import {DetailSection} from '@/features/tokens/DetailSection'
import {useTheme2024} from '@/ui/theme/useTheme2024'

interface HistoryListProps {
  token: HistoryToken
  addresses: readonly string[]
  finalAccount: Account | undefined
  isForMultipleAddress: boolean
}

/** The token's last transactions, if the cache knows any. */
export function HistoryList({token, addresses, finalAccount, isForMultipleAddress}: HistoryListProps) {
  const {t} = useTranslation()
  const {colors2024} = useTheme2024()
  const {switchSceneCurrentAccount, toggleUseAllAccountsOnScene} = useSwitchSceneCurrentAccount()
  const {items, hasMore} = useLatestOfToken(addresses, token)
  if (!items.length) return null

  // Prepares the shared account state before it navigates. The switch is awaited, so the history
  // opens after it has finished; if it rejects, the steps after it don't run.
  async function showAll() {
    await switchSceneCurrentAccount('History', finalAccount)
    // The history may have been left on one address, while these rows are those of all.
    if (isForMultipleAddress) toggleUseAllAccountsOnScene('MultiHistory', true)
    const screen = isForMultipleAddress ? RootNames.MultiAddressHistory : RootNames.History
    // The screen lies inside a stack, so its params are nested; both history screens get the token
    // this way.
    naviPush(RootNames.StackTransaction, {screen, params: {isInTokenDetail: true, tokenItem: token}})
  }

  return (
    <DetailSection title={t('page.tokenDetail.Transaction')} onSeeMore={hasMore ? showAll : undefined}>
      {items.map(item => (
        <HistoryItem
          key={transactionKey(item)}
          data={item}
          isForMultipleAddress={isForMultipleAddress}
          style={{backgroundColor: colors2024['neutral-bg-2']}}
        />
      ))}
    </DetailSection>
  )
}
