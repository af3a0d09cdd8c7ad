import type {Address} from 'viem'
import {PARTIES, PLACED} from '../../chain/parties'
import type {Order} from './routers'

type Swap = Order & {router: Address}

/** What a dishonest service could do to a quote's transaction while the quote itself promises the same. */
export const TAMPERINGS = {
  router: swap => ({...swap, router: PLACED.Drainer}),
  amount: swap => ({...swap, amount: swap.amount * 2n}),
  minimum: swap => ({...swap, minReturnAmount: swap.minReturnAmount / 2n}),
  receiver: swap => ({...swap, dstReceiver: PARTIES.scammer}),
} satisfies Record<string, (swap: Swap) => Swap>

export type Tampering = keyof typeof TAMPERINGS

export const isTampering = (name: string): name is Tampering => Object.hasOwn(TAMPERINGS, name)
