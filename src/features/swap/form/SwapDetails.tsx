import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {Keyboard} from 'react-native'
import {CHAINS_ENUM} from '@/core/foundation/chains/chainTable'
import {isSlippageHigh} from '@/core/swap/form/swapOrder'
import type {SwapForm} from '@/core/swap/form/useTokenPair'
import {useSwapSettings} from '@/core/swap/useSwapSettings'
import {useFernoFeeVisible} from '@/core/trade/feePopupState'
import {BridgeShowMore} from '@/features/trade/BridgeShowMore'
import {FernoFeePopup} from '@/features/trade/FernoFeePopup'
import {QuoteList} from '../quotes/QuoteList'
import {sourceOf} from '../quotes/sourceOf'

/** The panel of the active quote, with the sheets that it opens. */
export function SwapDetails({form, supportDirectSign}: {form: SwapForm; supportDirectSign: boolean}) {
  const {t} = useTranslation()
  const settings = useSwapSettings()
  const [isOpen, setIsOpen] = useState(false)
  const [showsQuotes, setShowsQuotes] = useState(false)
  const [fee, setFee] = useFernoFeeVisible()
  const {question, currentProvider: active} = form
  const source = question && active && sourceOf(active.name, question.receiveToken, t('page.swap.wrap-contract'))

  function openQuotesList() {
    Keyboard.dismiss()
    settings.setSwapSortIncludeGasFee(true)
    setShowsQuotes(true)
  }

  return (
    <>
      {source && (
        <BridgeShowMore
          type="swap"
          open={isOpen}
          setOpen={setIsOpen}
          quoteLoading={form.quoteLoading}
          sourceName={source.name}
          sourceLogo={source.logo}
          isBestQuote={active.name === form.bestQuoteDex}
          openQuotesList={openQuotesList}
          fromToken={question.payToken}
          toToken={question.receiveToken}
          amount={question.payAmount}
          toAmount={active.actualReceiveAmount}
          slippage={{...form.slippage, isSlippageHigh: isSlippageHigh(form)}}
          autoSuggestSlippage={form.quotedSlippage}
          recommendValue={form.recommendedSlippage}
          isWrapToken={form.isWrapToken}
          supportDirectSign={supportDirectSign}
          openFeePopup={() =>
            setFee({visible: true, dexName: active.name, dexFeeDesc: active.quote.dexFeeDesc ?? undefined})
          }
          showMEVGuardedSwitch={form.chain === CHAINS_ENUM.ETH}
          originPreferMEVGuarded={settings.preferMEVGuarded}
          switchPreferMEV={settings.setSwapPreferMEVGuarded}
        />
      )}
      <QuoteList form={form} visible={showsQuotes} onClose={() => setShowsQuotes(false)} />
      <FernoFeePopup
        {...fee}
        visible={fee.visible && form.refresh.isFocused}
        onClose={() => setFee({visible: false})}
      />
    </>
  )
}
