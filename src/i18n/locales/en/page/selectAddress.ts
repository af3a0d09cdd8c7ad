export const selectAddress = {
  selectSafeAddress: 'Select Safe Address',
  selectWatchAddress: 'Select Watch-Only Wallet',
}
