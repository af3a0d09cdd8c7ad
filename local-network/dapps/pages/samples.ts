/*
 * Holds the fixed text, payment, token and typed order that both dapps use, so their requests can
 * be compared.
 */
import {parseEther} from 'viem'
import {CONTRACTS} from '../../chain/operator'

/** What the dapps ask a wallet to sign, send and show. */
export const TEXT = 'Good morning from the sample dapp'
export const PAYMENT = {to: '0x000000000000000000000000000000000000beef', value: parseEther('0.01')} as const
export const TOKEN = {address: CONTRACTS.dollar, symbol: 'PUSD', decimals: 6}

export const ORDER = {
  types: {
    Order: [
      {name: 'buyer', type: 'address'},
      {name: 'goods', type: 'string'},
      {name: 'amount', type: 'uint256'},
    ],
  },
  message: {buyer: PAYMENT.to, goods: 'tea', amount: 3n},
}
/**
 * The chain id must be the wallet's current one, so the domain is built at each press.
 */
export const domain = (chainId: number) => ({name: 'Sample dapp', version: '1', chainId})

/**
 * From 1 to 56, from everything else to 1.
 */
export const otherChain = (chainId: number) => (chainId === 1 ? 56 : 1)
