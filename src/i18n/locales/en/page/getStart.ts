export const getStart = {
  alreadyHaveAddress: 'I already have a wallet',
  createNewAddress: 'Create New Wallet',
  goToHome: 'Go to Home',
  sync: 'Scan to Sync Ferno Extension Wallet',
}
