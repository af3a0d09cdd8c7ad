import {useEffect, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {isHistorySyncDue, syncSingleAddress} from '@/core/history/sync/syncAddresses'
import {useHistoryButton} from '@/features/trade/useHistoryButton'
import {SwapTxHistory} from './SwapTxHistory'

interface SwapHeaderProps {
  address: string | undefined
  isForMultipleAddress: boolean
  clearSwapHistoryRedDot: () => void
}

/** Gives the screen's header its history button, and holds the sheet that the button opens. */
export function SwapHeader({address, isForMultipleAddress, clearSwapHistoryRedDot}: SwapHeaderProps) {
  const {t} = useTranslation()
  const [visible, setVisible] = useState(false)
  useHistoryButton(t('page.swap.historyTitle'), () => {
    setVisible(true)
    clearSwapHistoryRedDot()
  })
  // The detail of a swap is read from the cached history.
  useEffect(() => {
    if (address && isHistorySyncDue(address)) void syncSingleAddress(address)
  }, [address])
  return <SwapTxHistory {...{address, isForMultipleAddress, visible}} onClose={() => setVisible(false)} />
}
