export const multiAddressAssets = {
  lowValueTokenHeader: 'Low Value Tokens',
  tabs: {
    address: 'Address',
    portfolio: 'Portfolio',
    wallet_one: 'Wallet',
    wallet_other: 'Wallets',
  },
}
