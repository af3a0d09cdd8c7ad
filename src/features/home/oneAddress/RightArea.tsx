/*
 * Draws the two header buttons of one account, a clock that leads to its transaction history and
 * an icon that opens its details. The counts behind the clock come from a query keyed by address,
 * and they decide between a pending badge, a coloured dot and the bare icon. The query polls while
 * something is pending, and its refetch is also handed to `useWhileInFront`. Both buttons work on
 * the account given as a prop.
 */
import {useQuery} from '@tanstack/react-query'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {useSwitchSceneCurrentAccount} from '@/core/accounts/scenes/useSwitchSceneCurrentAccount'
import {transactionHistoryService} from '@/core/container'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {useAddressDetailModal} from '@/features/accounts/useAddressDetailModal'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconMore} from '@/ui/icons/commonIcons'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {useWhileInFront} from '@/ui/navigation/useWhileInFront'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {toast} from '@/ui/toast/toast'
import {HomePendingBadge} from '../HomePendingBadge'

const HistoryIcon = glyphIcon('clock', {size: 22})
const PENDING_POLL_MS = 5000

/** The buttons on the right of the header: the history of the address, and its details. */
export function RightArea({account}: {account: Account}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const navigation = useFernoAppNavigation()
  const openDetail = useAddressDetailModal()

  // Handed to the detail modal along with the account. The toast shows in either case, while going
  // back needs this screen to be in focus and to have one before it.
  function onDelete() {
    toast.success(t('global.Deleted'))
    // The person may have gone on while the account was being removed.
    if (navigation.isFocused() && navigation.canGoBack()) navigation.goBack()
  }

  return (
    <View style={styles.buttons}>
      <HeaderRightHistory account={account} />
      <TouchableView
        aria-label={t('page.home.services.more')}
        onPress={() => openDetail({account, onDelete})}
        style={styles.button}
      >
        <RcIconMore />
      </TouchableView>
    </View>
  )
}

/** Shows how many transactions wait, or else with a dot that some have ended since the history was last opened. */
function HeaderRightHistory({account}: {account: Account}) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  const {switchSceneCurrentAccount} = useSwitchSceneCurrentAccount()
  // Lower case gives two spellings of one address the same cache entry.
  const address = account.address.toLowerCase()
  const {data: counts, refetch} = useQuery({
    queryKey: [address, 'transactionCounts'],
    queryFn: () => countTransactions(address),
    // With 2 pending, the next read follows after 5000 ms. At 0, or before the first data, this
    // gives false and the timer stops.
    refetchInterval: ({state}) => (state.data?.pending ? PENDING_POLL_MS : false),
  })
  useWhileInFront(refetch)

  async function openHistory() {
    // Awaited, so that the scene already has this account when the history opens. If the switch
    // rejects, no screen opens.
    await switchSceneCurrentAccount('History', account)
    naviPush(RootNames.StackTransaction, {screen: RootNames.History})
  }

  // Pending comes first: 2 pending and 1 failed show the badge with 2. With none pending, 1 failed
  // and 3 succeeded give a red dot, since a failure outranks any success. While `counts` is
  // undefined the clock stands alone.
  return (
    <TouchableView aria-label={t('page.home.services.history')} onPress={openHistory} style={styles.button}>
      {counts?.pending ? (
        <HomePendingBadge number={counts.pending} />
      ) : (
        <View>
          <HistoryIcon color={colors2024['neutral-body']} />
          {counts?.failed || counts?.succeeded ? (
            <View
              style={[styles.dot, {backgroundColor: colors2024[counts.failed ? 'red-default' : 'green-default']}]}
            />
          ) : null}
        </View>
      )}
    </TouchableView>
  )
}

/**
 * Returns plain values, not a promise, which a query function may do. Pendings are asked for with
 * a list of addresses, here of one.
 */
function countTransactions(address: string) {
  return {
    pending: transactionHistoryService.getPendingsAddresses([address]).pendingsLength,
    succeeded: transactionHistoryService.getSucceedCount(address),
    failed: transactionHistoryService.getFailedCount(address),
  }
}

const getStyle = createGetStyles2024(() => ({
  // The last icon ends where the header's content does.
  buttons: {flexDirection: 'row', marginRight: -10},
  button: {width: 44, height: 44, alignItems: 'center', justifyContent: 'center'},
  dot: {position: 'absolute', top: -2, right: -2, width: 6, height: 6, borderRadius: 3},
}))
