import {useState} from 'react'
import {useNewestOrder} from '@/core/history/buy/buyOrders'
import {payAtProvider} from './payAtProvider'
import type {BuyForm} from './useBuy'

/**
 * Gives the function that pays at the chosen provider's page. Whoever closes that unpaid finds what they have typed, with
 * new quotes. Once an order has come of it, which may take a while, the form is emptied: one more press would pay again.
 */
export function usePayment(form: BuyForm, route: 'Buy' | 'MultiBuy') {
  const {question, activeQuote, amount} = form
  const {buyer, newest, look} = useNewestOrder()
  const [tried, setTried] = useState<{buyer: string | undefined; amount: string; newestId: string | undefined}>()
  const isNew = tried?.buyer === buyer && newest?.id !== tried?.newestId
  // A refused card has paid nothing, and another provider may take it.
  if (tried && isNew && newest && newest.status !== 'failed') {
    setTried(undefined)
    if (tried.amount === amount) form.onPayMountChange('')
  }
  return async (visit: AbortSignal) => {
    if (!question || !activeQuote) return
    setTried({buyer, amount, newestId: newest?.id})
    await payAtProvider(question, activeQuote.service_provider.id, route, visit)
    await look()
    form.refreshQuotes()
  }
}
