export const receiveAddressList = {
  selectChainTitle: 'Select Chain',
  title: 'Select Wallet to Receive',
}
