/*
 * Shows one transaction as a card: a header with the scam mark, age and id, and below it a row
 * with picture, title, counterpart and amounts. The names of projects, categories and tokens are
 * looked up in dictionaries that travel with the entry, so nothing is fetched here. The category
 * steers both the title and the counterpart, with cancellations and approvals handled apart from
 * the rest.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import {sinceTime} from '@/core/foundation/format/time'
import {ellipsisTokenSymbol, getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import {findHistoryToken, tokenChangesOf} from '@/core/history/tokenChanges'
import type {HistoryEntry} from '@/core/history/useTokenHistory'
import {NameAndAddress} from '@/features/accounts/NameAndAddress'
import type {Translate} from '@/i18n'
import {Text} from '@/ui/components/Text'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {HistoryRow} from './HistoryRow'
import {getHistoryItemStyles} from './history/getHistoryItemStyles'
import {TxAvatar} from './history/TxAvatar'
import {TxId} from './history/TxId'
import {txChanges} from './txChanges'

/**
 * The limit itself already counts as infinite: 1e9 shows the translated word, while 999999999
 * shows "999999999.0000".
 */
const INFINITE_FROM = 1e9

/** The card of one transaction in the history of a token. */
export function HistoryItem({data}: {data: HistoryEntry}) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getHistoryItemStyles)
  // The status is compared with 0 strictly, so an entry without `tx` is not faded unless it is
  // marked as a scam.
  return (
    <View style={[styles.card, (data.is_scam || data.tx?.status === 0) && styles.faded]}>
      <View style={styles.header}>
        {data.is_scam && <Text style={styles.scam}>{t('page.transactions.scamTx')}</Text>}
        <Text numberOfLines={1} style={styles.time}>
          {data.time_at ? sinceTime(data.time_at, t) : '-'}
        </Text>
        <TxId chain={data.chain} id={data.id} />
      </View>
      <TxInterAddressExplain data={data} />
    </View>
  )
}

function TxInterAddressExplain({data}: {data: HistoryEntry}) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getHistoryItemStyles)
  const project = data.projectDict[data.project_id ?? '']
  // Worked out once and used twice: `txChanges` turns it into the amounts of the row, and
  // `counterpart` narrows the address only if there are amounts beside it.
  const changes = tokenChangesOf(data, data.tokenDict)

  // A cancellation has no counterpart. Otherwise a project's name is preferred to a bare address,
  // and if neither is known the line stays empty.
  function counterpart() {
    if (data.cate_id === 'cancel') return null
    if (project?.name) return isolateDirection(project.name)
    // The transaction of an approval goes to the token's contract, but it is the spender who is approved.
    const address = (data.cate_id === 'approve' && data.token_approve?.spender) || data.other_addr
    if (!address) return null
    // Scammers send from addresses that look like known ones, in the hope of being copied.
    const line = {address, hideCopy: data.is_scam}
    return <NameAndAddress {...line} addressStyle={changes.length > 0 && styles.address} />
  }

  return (
    <HistoryRow
      picture={<TxAvatar src={project?.logo_url} cateId={data.cate_id} />}
      title={titleOf(data, t)}
      subTitle={counterpart()}
      {...txChanges(changes)}
    />
  )
}

/**
 * For categories other than cancel and approve, the first name that is not empty wins: the
 * category's, then the transaction's, then the translated "unknown".
 */
function titleOf({cate_id, cateDict, tx, token_approve, tokenDict, chain}: HistoryEntry, t: Translate): string {
  if (cate_id === 'cancel') return t('page.transactions.explain.cancel')
  if (cate_id !== 'approve') {
    return isolateDirection(cateDict[cate_id ?? '']?.name || tx?.name || t('page.transactions.explain.unknown'))
  }
  // An approval without a value counts as 0 and reads "0.0000"; a value of 12.5 reads "12.5000".
  const value = token_approve?.value ?? 0
  const symbol = getTokenSymbol(findHistoryToken(tokenDict, token_approve?.token_id ?? '', chain))
  const amount = value < INFINITE_FROM ? value.toFixed(4) : t('page.transactions.infinite')
  return t('page.transactions.approveFor', {amount, token: isolateDirection(ellipsisTokenSymbol(symbol, 8))})
}
