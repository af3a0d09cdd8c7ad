/*
 * Plays the store in a browser: a dialog asks for the payment, and localStorage keeps the
 * unfinished orders as JSON under one key.
 */
import {showDialog} from '../alerts/showDialog'
import {type PaymentAnswer, simulatedStore} from './simulatedStore'

export {type Purchase, PurchaseCancelled, PurchaseDeferred} from './Store'

const UNFINISHED = 'ferno.simulation.purchases'

/** A browser has no store: a dialog plays it, and what is unfinished outlasts a restart. */
const simulation = simulatedStore({
  askForPayment: productId =>
    showDialog<PaymentAnswer>({
      title: 'Simulated store',
      message: `${productId}\n\nNo money is taken.`,
      choices: [
        {text: 'Buy', answer: 'buy'},
        {text: 'Fail', answer: 'fail'},
        {text: 'Cancel', answer: 'cancel'},
      ],
      dismissed: 'cancel',
    }),
  // Before the first save there is no entry, and '[]' gives an empty list.
  load: () => JSON.parse(localStorage.getItem(UNFINISHED) ?? '[]'),
  save: orders => localStorage.setItem(UNFINISHED, JSON.stringify(orders)),
})
// Reports every order still unfinished to the present listeners again.
window.addEventListener('simulate-purchase-delivery', simulation.deliverAgain)

export const {store} = simulation
