/*
 * Shows the terms of the selected quote and opens the list of quotes and the fee settings. When
 * the form awaits a choice, a notice leads to the same list instead. Whether the list is open is
 * kept here, while the visibility of the fee popup is state shared through `feePopupState`.
 */
import {useState} from 'react'
import {Keyboard} from 'react-native'
import type {BridgeForm} from '@/core/bridge/form/useBridge'
import {useSetSettingVisible, useSettingVisible} from '@/core/trade/feePopupState'
import {BridgeShowMore} from '@/features/trade/BridgeShowMore'
import {FernoFeePopup} from '@/features/trade/FernoFeePopup'
import {QuoteList} from '../quotes/QuoteList'
import {RouteChoice} from './RouteChoice'

/** The panel of the selected quote, with the sheets that it opens. */
export function BridgeDetails({form, supportDirectSign}: {form: BridgeForm; supportDirectSign: boolean}) {
  const [isOpen, setIsOpen] = useState(false)
  const [showsQuotes, setShowsQuotes] = useState(false)
  // Since other code can raise this shared flag too, the popup below also requires that this
  // form's screen is focused.
  const showsFee = useSettingVisible()
  const setShowsFee = useSetSettingVisible()
  const {question, selectedBridgeQuote: quote} = form

  function openQuotesList() {
    Keyboard.dismiss()
    setShowsQuotes(true)
  }

  // The panel takes the tokens and the amount paid from the question, and the amount received from
  // the quote, so it needs both. The route choice waits until loading has ended.
  return (
    <>
      {question && quote && (
        <BridgeShowMore
          type="bridge"
          open={isOpen}
          setOpen={setIsOpen}
          quoteLoading={form.quoteLoading}
          sourceName={quote.aggregator.name}
          sourceLogo={quote.aggregator.logo_url}
          isBestQuote={form.isBestQuote}
          openQuotesList={openQuotesList}
          fromToken={question.fromToken}
          toToken={question.toToken}
          amount={question.amount}
          toAmount={quote.to_token_amount}
          slippage={form.slippage}
          supportDirectSign={supportDirectSign}
          openFeePopup={() => setShowsFee(true)}
        />
      )}
      {form.awaitsChoice && !form.quoteLoading && <RouteChoice onOpen={openQuotesList} />}
      <QuoteList form={form} visible={showsQuotes} onClose={() => setShowsQuotes(false)} />
      <FernoFeePopup type="bridge" visible={showsFee && form.refresh.isFocused} onClose={() => setShowsFee(false)} />
    </>
  )
}
