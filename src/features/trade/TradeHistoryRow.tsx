/*
 * Turns a swap or bridge into the common history row, with both token logos in one icon and the
 * two amounts signed.
 */
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {CommonHistoryItem, getTokenAmountText} from '@/features/history/CommonHistoryItem'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {ExchangeIcon} from './ExchangeIcon'

interface TradeHistoryRowProps {
  title: string
  subTitle: string
  /**
   * `amount` may be absent; the whole object goes to `getTokenAmountText`, which makes the text.
   */
  paid: {token: TokenItem; amount?: number}
  received: {token: TokenItem; amount?: number}
  isPending: boolean
  isFailed: boolean
  onPress?: () => void
}

/** A swap or a bridge in its history. */
export function TradeHistoryRow({paid, received, ...row}: TradeHistoryRowProps) {
  // The received amount gets the plus and goes in as `payTokenAmount`; the paid one gets the minus
  // and goes in as `receiveTokenAmount`. Title, state flags and `onPress` pass through unchanged.
  return (
    <CommonHistoryItem
      {...row}
      icon={
        <ExchangeIcon
          leftIcon={<AssetAvatar logo={paid.token.logo_url} size={30} />}
          rightIcon={<AssetAvatar logo={received.token.logo_url} size={32} />}
        />
      }
      payTokenAmount={`+${getTokenAmountText(received)}`}
      receiveTokenAmount={`-${getTokenAmountText(paid)}`}
    />
  )
}
