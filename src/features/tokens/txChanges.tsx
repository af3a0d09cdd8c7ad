/*
 * Turns the token changes of a transaction into at most two lines of a history row. txChanges
 * picks one change for each direction, and TxChangeItem writes it with its sign, amount and
 * symbol. If only one direction occurs, the second line can show the dollar value instead.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {formatTokenAmount, formatUsdValue} from '@/core/foundation/format/amounts'
import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import {ellipsisTokenSymbol, getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import {isNFTTokenId} from '@/core/history/historyItem'
import type {TokenChange} from '@/core/history/tokenChanges'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {HistoryAmount} from './HistoryRow'

/**
 * Used both to cut the symbol and to tell whether it was cut, so the two must stay equal.
 */
const SYMBOL_LENGTH = 5

/** The first asset that came in, and the first that went out. One alone has its value below it. */
export function txChanges(changes: readonly TokenChange[]): {upper?: ReactNode; lower?: ReactNode} {
  // Receive is listed first and so takes the upper line. A direction without changes yields an
  // empty array, which flatMap drops. Two receives and one send give the first receive with
  // hasMore true, then the send with hasMore false.
  const sides = (['receive', 'send'] as const).flatMap(type => {
    const [change, ...others] = changes.filter(each => each.type === type)
    return change ? {change, hasMore: others.length > 0} : []
  })
  const [first, second] = sides
  if (!first) return {}
  const upper = <TxChangeItem {...first} />
  if (second) return {upper, lower: <TxChangeItem {...second} />}
  // An amount of 2 at a price of 1500 gives a value of 3000. An NFT, or a token whose price is
  // missing or 0, leaves the lower line out. The value is that of the first change alone, even if
  // others went the same way.
  const {amount, price, token_id} = first.change
  return {upper, lower: price && !isNFTTokenId(token_id) ? <Value dollars={amount * price} /> : undefined}
}

function Value({dollars}: {dollars: number}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <Text numberOfLines={1} style={styles.minor}>
      {formatUsdValue(dollars)}
    </Text>
  )
}

function TxChangeItem({change: {type, token, token_id, amount}, hasMore}: {change: TokenChange; hasMore: boolean}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const isNft = isNFTTokenId(token_id)
  // For an NFT the collection decides. Without token data this is undefined, which counts as not
  // core.
  const isCore = isNft ? token?.collection?.is_core : token?.is_core
  const symbol = getTokenSymbol(token)
  const asset = isNft
    ? `${amount} ${amount === 1 ? 'NFT' : t('page.singleHome.sectionHeader.Nft')}`
    : `${formatTokenAmount(amount)} ${isolateDirection(ellipsisTokenSymbol(symbol, SYMBOL_LENGTH))}`
  // A symbol that was cut has its dots already.
  const dots = hasMore && (isNft || symbol.length <= SYMBOL_LENGTH) ? '...' : ''
  const isSend = type === 'send'
  const text = `${isSend ? '-' : '+'}${asset}${dots}`
  // An asset that is not core gets the same muted style in both directions, so only the sign tells
  // them apart.
  const look = isCore ? styles[isSend ? 'sent' : 'received'] : styles.minor
  return <HistoryAmount look={look} text={text} />
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  received: {...roundedFont(17, '700', 22), textAlign: 'right', color: colors2024['green-default']},
  sent: {...roundedFont(17, '700', 22), textAlign: 'right', color: colors2024['red-default']},
  minor: {...roundedFont(14, '500', 18), textAlign: 'right', color: colors2024['neutral-secondary']},
}))
