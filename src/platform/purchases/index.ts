import {type Order, type PaymentAnswer, simulatedStore} from './simulatedStore'

export {type Purchase, PurchaseCancelled, PurchaseDeferred} from './Store'

let answer: PaymentAnswer = 'fail'
let unfinished: Order[] = []

/** Google Play or the App Store. */
export const {store} = simulatedStore({
  askForPayment: () => answer,
  load: () => unfinished,
  save: orders => {
    unfinished = orders
  },
})

/** For tests: what the person answers when the store asks for the payment. */
export function pretendPaymentAnswer(next: PaymentAnswer) {
  answer = next
}
