export const whitelist = {
  addSuccessful: 'Address added to whitelist',
  addToWhitelist: 'Add to Whitelist',
  alreadyAdded: 'Already added to your whitelist',
  alreadyIn: 'Already in Whitelist',
  alreadyInYour: 'Already in your whitelist',
  cancel: 'Cancel',
  confirm: 'Confirm',
  confirmPassword: 'Enter the Password to Confirm',
  copyAddress: 'Copy Address',
  header: {
    address: 'Address',
    exchange: 'Exchange address?',
    name: 'Name',
  },
  placeholder: {
    exchange: 'select exchange',
    name: 'Name Your Address',
  },
  removeWhitelist: 'Remove',
}
