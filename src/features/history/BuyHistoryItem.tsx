import {useTranslation} from 'react-i18next'
import {formatUsdValue} from '@/core/foundation/format/amounts'
import {usePendingBuyItemData} from '@/core/history/buy/buyOrders'
import type {BuyDetails} from '@/core/history/list/HistoryDisplayItem'
import {HistoryAmount} from '@/features/tokens/HistoryRow'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {CommonHistoryItem, getTokenAmountText} from './CommonHistoryItem'
import {getRowTextStyles} from './rows/getRowTextStyles'
import type {HistoryCardProps} from './rows/HistoryCard'
import {AssetPicture, PICTURE_SIZE} from './rows/pictures'

/** The row of a purchase. It follows a pending order until that has settled. */
export function BuyHistoryItem({data, ...card}: HistoryCardProps & {data: BuyDetails}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle: getRowTextStyles})
  const order = usePendingBuyItemData(data.user_addr, data.id, data.status) ?? data
  const token = order.receive_token
  const isPending = order.status === 'pending'
  const paid = `-${formatUsdValue(order.pay_usd_amount).replace('$', '')} ${order.pay_currency_code ?? ''}`
  return (
    <CommonHistoryItem
      {...card}
      icon={<AssetPicture token={token} size={PICTURE_SIZE} />}
      title={t('page.buy.purchased')}
      subTitle={t('page.buy.from', {dex: order.service_provider.name})}
      isPending={isPending}
      isFailed={order.status === 'failed'}
      payTokenAmount={`+${getTokenAmountText({amount: token.amount, token})}`}
      receiveTokenAmount={<HistoryAmount look={styles.minor} text={paid} />}
      rightContainer={isPending ? <HistoryAmount look={styles.amount} text={paid} /> : undefined}
    />
  )
}
