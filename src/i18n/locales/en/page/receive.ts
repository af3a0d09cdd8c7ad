export const receive = {
  allEVMChain: 'All EVM Chain',
  copied: 'Copied successfully',
  copyAddress: 'Copy Address',
  hideName: 'Hide wallet name',
  newTitle: 'Receive assets on',
  title: 'Receive {{token}} on {{chain}}',
  watchModeAlert: 'This is a watch-only address. Are you sure you want to use it to receive assets?',
}
