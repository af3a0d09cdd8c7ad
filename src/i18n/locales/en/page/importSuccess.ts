export const importSuccess = {
  addedLate: 'Added: {{wallets}}',
  addressCount_one: '{{count}} Wallet',
  addressCount_other: '{{count}} Wallets',
  created: '{{wallets}} Created successfully!',
  imported: '{{wallets}} Imported successfully!',
  importMore: 'Import more Wallets',
  importMoreWallets: 'Import more wallets',
}
