export const getStart = {
  alreadyHaveAddress: 'I already have a wallet',
  beta: 'Beta',
  createNewAddress: 'Create New Wallet',
  goToHome: 'Go to Home',
  start: 'Get Started',
  sync: 'Scan to Sync Ferno Extension Wallet',
}
