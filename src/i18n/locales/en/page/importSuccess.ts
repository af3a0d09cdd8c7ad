export const importSuccess = {
  addedLate: 'Added: {{wallets}}',
  addressCount_one: '{{count}} Wallet',
  addressCount_other: '{{count}} Wallets',
  created: '{{wallets}} Created successfully!',
  imported: '{{wallets}} Imported successfully!',
  importMore: 'Import more Wallets',
  importMoreWallets: 'Import more wallets',
  moreOfEach: 'Each seed phrase may have more wallets. To find them, open one, then {{more}} (⋯) → {{manage}}.',
}
