export const importSuccess = {
  addedLate: 'Added: {{wallets}}',
  addressCount_one: '{{count}} Wallet',
  addressCount_other: '{{count}} Wallets',
  importMore: 'Import more Wallets',
  success: '{{type}} successfully!',
}
