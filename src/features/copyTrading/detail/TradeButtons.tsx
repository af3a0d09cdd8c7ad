/*
 * Renders the buttons that start a trade in the given token. Both go through one action, which for
 * a sale first changes the account used for transactions, then opens the trade and reports the
 * click.
 */
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {usePayerOf} from '@/core/accounts/scenes/usePayerOf'
import {useSwitchSceneCurrentAccount} from '@/core/accounts/scenes/useSwitchSceneCurrentAccount'
import {copyTradingEvent} from '@/core/copyTrading/copyTradingEvent'
import {openCopyTrade} from '@/core/copyTrading/copyTradingRoutes'
import type {CopyTradingProfitItem} from '@/core/copyTrading/profit'
import type {TradingToken} from '@/core/copyTrading/TradingToken'
import {Button} from '@/ui/components/Button'
import {useAction} from '@/ui/hooks/useAction'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'

/**
 * Added to the Android offset: an offset of 24 gives a padding of 74.
 */
const BOTTOM_INSET = 50

/** Buy, and Sell while some of what was bought is held. A sale is made by the account that holds most. */
export function TradeButtons({token, holding}: {token: TradingToken; holding?: CopyTradingProfitItem}) {
  const {t} = useTranslation()
  const {androidOnlyBottomOffset} = useSafeSizes()
  const {switchSceneCurrentAccount} = useSwitchSceneCurrentAccount()
  const holder = usePayerOf()(holding?.owner_addr)

  const trade = useAction(async (type: 'Buy' | 'Sell') => {
    // Awaited so that the trade opens with the holder already current. If the switch fails, the
    // lines below don't run and no trade opens. Buy leaves the account as it is.
    if (type === 'Sell' && holder) await switchSceneCurrentAccount('MakeTransactionAbout', holder)
    openCopyTrade(token, type)
    copyTradingEvent(`TokenClick${type}`)
  })

  // A holding can exist with an amount of 0, and then there is nothing to sell. Buy then takes the
  // full width, as both buttons share it by flex.
  return (
    <View style={[styles.bar, {paddingBottom: BOTTOM_INSET + androidOnlyBottomOffset}]}>
      {holding && holding.realAmount > 0 && (
        <Button
          type="ghost"
          title={t('page.tokenDetail.action.Sell')}
          onPress={() => trade.run('Sell')}
          containerStyle={styles.half}
        />
      )}
      <Button title={t('page.copyTrading.buy')} onPress={() => trade.run('Buy')} containerStyle={styles.half} />
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {flexDirection: 'row', gap: 16, paddingHorizontal: 16, paddingTop: 12},
  half: {flex: 1},
})
