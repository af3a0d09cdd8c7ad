/*
 * Checks how `addressRow` works out the change of an address from its curve and its balance, one
 * table row per case.
 */
import {expect, it} from 'vitest'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import type {BalanceAccount} from '@/core/portfolio/balances/balanceAccounts'
import type {Change} from '@/core/portfolio/curves/ChartPoint'
import {addressRow} from './addressRows'

interface AddressCase extends Pick<BalanceAccount, 'evmBalance' | 'status'> {
  curve: number[]
  /** False when the person has changed what the balance counts. */
  fits?: boolean
  change: Change | undefined
}

const type = KEYRING_TYPE.SimpleKeyring
const account = {address: '0xAa', type, brandName: type, aliasName: '', balance: 0}

// From 200 to the balance of 150 is a loss of 50 / 200, or 25.00%. If the balance does not fit,
// the curve's own end of 180 counts, giving 10.00%. A start of 0 or a failed balance gives no
// change.
it.each<AddressCase>([
  {curve: [200, 180], evmBalance: 150, status: 'success', change: {isLoss: true, changePercent: '25.00%'}},
  {curve: [200, 180], evmBalance: 150, status: 'success', fits: false, change: {isLoss: true, changePercent: '10.00%'}},
  {curve: [0, 0], evmBalance: 5, status: 'success', change: undefined},
  {curve: [200, 180], evmBalance: 0, status: 'error', change: undefined},
])(
  'compares $curve with a balance of $evmBalance ($status), without app chains',
  ({curve, change, fits = true, ...read}) => {
    // The extra 1000 would turn the loss into a gain if `balance` were compared. The lower-case
    // address has to match `0xAa`.
    const balances = [{...account, ...read, address: '0xaa', balance: read.evmBalance + 1000}]
    const data = curve.map((usd_value, timestamp) => ({timestamp, usd_value}))
    expect(addressRow(account, balances, {'0xaa': {loading: false, data}}, fits).change).toEqual(change)
  },
)
