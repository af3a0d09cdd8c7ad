/*
 * Maps the form's quotes to cards and passes a press back to the form as the new choice. Nothing
 * is drawn while quotes is absent.
 */
import {StyleSheet, View} from 'react-native'
import type {BuyForm} from '@/core/buy/useBuy'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import {BuyQuoteItem} from './BuyQuoteItem'

/** The providers' offers, the best first. */
export function BuyQuoteList({form: {quotes, activeQuote, toToken, chooseQuote}}: {form: BuyForm}) {
  // The first quote gets the best mark, so the order of quotes matters. The active one is matched
  // by object identity: an equal copy would not be marked.
  return (
    <View style={styles.list}>
      {quotes?.map((quote, index) => (
        <BuyQuoteItem
          key={quote.service_provider.id}
          quote={quote}
          symbol={getTokenSymbol(toToken)}
          isBest={index === 0}
          isActive={quote === activeQuote}
          onChoose={() => chooseQuote(quote)}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  list: {gap: 12},
})
