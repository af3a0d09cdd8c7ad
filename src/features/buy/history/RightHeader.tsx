/*
 * Installs a button in the navigation header and renders only the history sheet itself. The
 * button's press and the sheet meet in the visible state.
 */
import {useEffect, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {usePollBuyPendingNumber} from '@/core/history/buy/buyOrders'
import {HistoryButton} from '@/features/trade/HistoryButton'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {BuyHistory} from './BuyHistory'
import {PendingTx} from './PendingTx'

const POLL_MS = 5000

/** Gives the screen's header its history button, which counts pending orders, and holds the sheet that it opens. */
export function RightHeader() {
  const {t} = useTranslation()
  const navigation = useFernoAppNavigation()
  const [visible, setVisible] = useState(false)
  const pending = usePollBuyPendingNumber(POLL_MS)
  const label = t('page.buy.history')
  // The header keeps the element it was last given, so the options are set again whenever the
  // count or the label changes. A count of 0 brings back the plain button.
  useEffect(() => {
    const button = {label, onPress: () => setVisible(true)}
    navigation.setOptions({
      headerRight: () => (pending ? <PendingTx {...button} number={pending} /> : <HistoryButton {...button} />),
    })
  }, [navigation, label, pending])
  return <BuyHistory visible={visible} onClose={() => setVisible(false)} />
}
