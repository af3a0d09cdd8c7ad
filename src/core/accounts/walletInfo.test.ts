/*
 * Pins the icon key for wallet brands, keyring types and a missing value.
 */
import {expect, it} from 'vitest'
import {getWalletIconKey} from './walletInfo'

// Rows without `white` expect the same icon in both variants.
it.each([
  {value: 'MetaMask', icon: 'MetaMask'},
  {value: 'Keystone', icon: 'keystone'},
  {value: 'QR Hardware Wallet Device', icon: 'UnknownWallet'},
  {value: undefined, icon: 'UnknownWallet'},
  {value: 'Simple Key Pair', icon: 'privateKey', white: 'privateKeyWhite'},
])('shows $icon for $value', ({value, icon, white = icon}) => {
  expect(getWalletIconKey(value)).toBe(icon)
  expect(getWalletIconKey(value, true)).toBe(white)
})
