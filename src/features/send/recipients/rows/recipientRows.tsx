/*
 * Turns an account into a card that can be tapped to send to it and has a context menu.
 * WhiteListItem and RecentSendItem differ in what they pass to the shared RecipientCard: whether
 * `isTrusted` is set, the detail line and the extra menu entry. RecipientCard looks up the
 * exchange of the address, draws the summary and hands the account with `isTrusted` to `sendTo`.
 */
import {useQuery} from '@tanstack/react-query'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {fromNow} from '@/core/foundation/format/time'
import {getCexWithLocalCache} from '@/core/recipients/exchanges'
import {useSendRoutes} from '@/core/recipients/useSendRoutes'
import {useWhitelist} from '@/core/recipients/useWhitelist'
import {AccountCard} from '@/features/accounts/AccountCard'
import {AddressItemContextMenu} from '@/features/accounts/AddressItemContextMenu'
import {lightHaptic} from '@/platform/haptics'
import {useAction} from '@/ui/hooks/useAction'
import type {MenuAction} from '@/ui/menus/ContextMenuView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {RecipientSummary} from './RecipientSummary'

interface RowProps {
  account: Account
  inWhiteList: boolean
}

/** An address to send to. One that is neither whitelisted nor the person's own has to be confirmed. */
export function WhiteListItem({isMyImported = false, ...row}: RowProps & {isMyImported?: boolean}) {
  const {t} = useTranslation()
  const {removeWhitelist} = useWhitelist({disableAutoFetch: true})
  // The promise is returned so that useAction gets the outcome of the removal and not just its
  // start.
  const {run: remove} = useAction(() => {
    lightHaptic()
    return removeWhitelist(row.account.address)
  })
  const title = t('page.whitelist.removeWhitelist')
  // Offered only while the address is whitelisted; the menu otherwise keeps just copy and edit.
  const removal: MenuAction = {key: 'remove', title, icon: 'delete', destructive: true, action: remove}
  return (
    <RecipientCard
      {...row}
      isTrusted={row.inWhiteList || isMyImported}
      moreActions={row.inWhiteList ? [removal] : []}
    />
  )
}

/** An address that was paid at `timeStamp`, in seconds since the epoch. It needs no confirmation so soon again. */
export function RecentSendItem({timeStamp, ...row}: RowProps & {timeStamp: number}) {
  const {t} = useTranslation()
  // fromNow gives the bare age, and the translation puts it into a phrase.
  const age = t('global.time.ago', {time: fromNow(timeStamp, t)})
  // `inWhiteList` still comes in with `row`, but here it decides only about the lock. `isTrusted`
  // is set whatever its value.
  return <RecipientCard {...row} isTrusted detail={`${t('page.sendPoly.sentTimeHeader')} ${age}`} />
}

/**
 * `isTrusted` and `inWhiteList` are separate because an address can skip the confirmation without
 * being on the whitelist, as the person's own ones do. Such a card has no lock.
 */
interface RecipientCardProps extends RowProps {
  isTrusted: boolean
  detail?: string
  moreActions?: readonly MenuAction[]
}

function RecipientCard({account, inWhiteList, isTrusted, detail, moreActions}: RecipientCardProps) {
  const {styles} = useTheme2024({getStyle})
  const {sendTo} = useSendRoutes()
  // Lower case in the key makes two spellings of one address share a cache entry. Until the answer
  // comes `cex` is undefined, and the row shows the wallet's icon.
  const {data: cex} = useQuery({
    queryKey: ['recipientCex', account.address.toLowerCase()],
    // A query function must not resolve to undefined, which the library treats as an error, so an
    // address without an exchange is stored as null.
    queryFn: async () => (await getCexWithLocalCache(account.address)) ?? null,
  })
  return (
    <AddressItemContextMenu account={account} actions={['copy', 'edit']} moreActions={moreActions}>
      <AccountCard onPress={() => sendTo(account, {isTrusted})}>
        {isPressed => (
          <View style={[styles.card, isPressed && styles.pressed]}>
            <RecipientSummary account={account} cex={cex} inWhiteList={inWhiteList} detail={detail} />
          </View>
        )}
      </AccountCard>
    </AddressItemContextMenu>
  )
}

/**
 * `pressed` comes after `card` in the style list, so its background wins while the finger is down.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {borderRadius: 15, backgroundColor: colors2024['neutral-bg-1']},
  pressed: {backgroundColor: colors2024['brand-light-1']},
}))
