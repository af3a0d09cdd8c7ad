import {atom, useAtomValue} from 'jotai'
import {gasAccountService} from '@/core/container'
import {isSameAddress} from '@/core/foundation/format/address'
import {useActiveLogin} from './gasAccountSig'

/** Paid into a gas account, by token or in the phone's store. */
export interface UncreditedPayment {
  /** Of the transfer or the purchase. */
  id: string
  accountId: string
  /** Dollars. */
  amount: number
  /** In the store. */
  isPurchase: boolean
}

function storedPayments(): UncreditedPayment[] {
  const {unreportedDeposits = [], uncreditedPurchases = []} = gasAccountService.getGasAccountData()
  const deposits = unreportedDeposits.map(({tx_id: id, account_id: accountId, amount}) => ({id, accountId, amount}))
  return [
    ...uncreditedPurchases.map(purchase => ({...purchase, isPurchase: true})),
    ...deposits.map(deposit => ({...deposit, isPurchase: false})),
  ]
}

const paymentsAtom = atom(storedPayments())
paymentsAtom.onMount = setPayments => {
  const reload = () => setPayments(storedPayments())
  reload()
  gasAccountService.on('uncredited', reload)
  return () => void gasAccountService.off('uncredited', reload)
}

/** What the service has yet to hear of, or to credit, for the gas account that is logged in. */
export function useUncreditedPayments(): UncreditedPayment[] {
  const accountId = useActiveLogin()?.accountId
  const payments = useAtomValue(paymentsAtom)
  return payments.filter(payment => isSameAddress(payment.accountId, accountId))
}
