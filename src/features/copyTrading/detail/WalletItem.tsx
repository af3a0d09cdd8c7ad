/*
 * Renders one row of the recent buys: time and wallet address on the left, amount bought and
 * result on the right. The loading version uses the same row styles, so the columns keep their
 * places when data replaces it.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {RecentBuyItem} from '@/core/foundation/api/records/copyTrading'
import {ellipsisAddress} from '@/core/foundation/format/address'
import {formatDate} from '@/core/foundation/format/time'
import {formatUsdValueKMB, formatUsdValueKMBWithSign} from '@/core/portfolio/display/formatUsdValueKMB'
import {copyText} from '@/platform/clipboard'
import {toastCopyAddressSuccess} from '@/ui/accounts/CopyAddressIcon'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {useAction} from '@/ui/hooks/useAction'
import {RcIconCopyCC} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {trendColor} from '../parts/looks'
import {Bar} from '../parts/placeholders'

/** One smart wallet's buy. A press on its address copies that. */
export function WalletItem({buy}: {buy: RecentBuyItem}) {
  const {t} = useTranslation()
  const {styles, ...theme} = useTheme2024({getStyle})
  const {user_addr, last_buy_at, buy_usd_value, pnl_usd_value: profit} = buy
  // For display and the accessibility label only; the copy action uses the full address.
  const address = ellipsisAddress(user_addr)
  // A result of exactly 0 counts as earned.
  const outcome = t(profit >= 0 ? 'page.copyTrading.earn' : 'page.copyTrading.loss')
  // The success toast waits for the clipboard, so a failed copy doesn't announce success.
  const copy = useAction(async () => {
    await copyText(user_addr)
    toastCopyAddressSuccess(user_addr)
  })
  // The time of the buy is in seconds, hence the factor of 1000 for the formatter. The button's
  // label names the action before the short address, since the icon alone tells a screen reader
  // nothing.
  return (
    <View style={styles.row}>
      <View style={styles.left}>
        <Text style={styles.text}>{formatDate(last_buy_at * 1000, 'dayAndTime', t)}</Text>
        <TouchableView
          aria-label={`${t('page.receive.copyAddress')} ${address}`}
          hitSlop={12}
          onPress={() => copy.run()}
          style={styles.address}
        >
          <Text numberOfLines={1} style={styles.strong}>
            {address}
          </Text>
          <RcIconCopyCC width={14} height={14} color={theme.colors2024['neutral-foot']} />
        </TouchableView>
      </View>
      <View style={styles.right}>
        <Text style={styles.text}>{`${t('page.copyTrading.buy')} ${formatUsdValueKMB(buy_usd_value)}`}</Text>
        <Text style={[styles.strong, {color: trendColor(theme, profit)}]}>
          {`${outcome} ${formatUsdValueKMBWithSign(profit)}`}
        </Text>
      </View>
    </View>
  )
}

/**
 * The bars on both sides add up to the same height with the gap of 4: 16 + 4 + 20 on the left and
 * 18 + 4 + 18 on the right, 40 each.
 */
export function SkeletonWalletItem() {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.row}>
      <View style={styles.left}>
        <Bar width={60} height={16} />
        <Bar width={120} height={20} />
      </View>
      <View style={styles.right}>
        <Bar width={80} height={18} />
        <Bar width={70} height={18} />
      </View>
    </View>
  )
}

/**
 * The left column takes the width that the right one leaves. Inside it, maxWidth on the address
 * line and flexShrink on its text make a long address shorten, so the copy icon stays in view.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {flexDirection: 'row', gap: 8, paddingHorizontal: 28, paddingVertical: 12},
  left: {flex: 1, alignItems: 'flex-start', gap: 4},
  right: {alignItems: 'flex-end', gap: 4},
  address: {maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 4},
  text: {...roundedFont(14, '500', 18), color: colors2024['neutral-foot']},
  strong: {...roundedFont(14, '700', 20), flexShrink: 1, color: colors2024['neutral-title-1']},
}))
