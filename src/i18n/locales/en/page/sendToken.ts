export const sendToken = {
  addressNotInContract: 'Not in your contacts. <1></1><2>Add to contacts</2>',
  AddToContactsModal: {
    addedAsContacts: 'Added to contacts',
    editAddr: {
      placeholder: 'Enter address note',
      validator__empty: 'Please enter an address note',
    },
    editAddressNote: 'Edit address note',
  },
  allowTransferModal: {
    addWhitelist: 'Add to whitelist',
    placeholder: 'Enter the Password to Confirm',
    title: 'Enter the Password to Confirm',
  },
  Amount: 'Amount:',
  balanceError: {
    insufficientBalance: 'Insufficient balance',
  },
  balanceWarn: {
    gasFeeReservation: 'Gas fee reservation required',
  },
  Chain: 'Chain',
  ContractAddress: 'Contract Address',
  From: 'From',
  GasSelector: {
    confirm: 'Confirm',
    level: {
      $unknown: 'Unknown',
      custom: 'Custom',
      fast: 'Instant',
      normal: 'Fast',
      slow: 'Normal',
    },
    popupDesc: 'Gas is reserved according to the gas price you set',
  },
  loadingToken: 'Loading Token...',
  modalConfirmAddToContacts: {
    title: 'Add to Contacts',
  },
  noSupportBtns: {
    cancel: 'Cancel',
    confirm: 'Proceed',
  },
  noSupportTokenForChain:
    'Recipient address is a contract address on a different chain. Check before proceeding to avoid loss',
  noSupprotTokenForDex: 'This token may not be supported by this exchange. Check before proceeding to avoid loss',
  noSupprotTokenForSafe:
    "The Safe address you're sending tokens to isn't deployed on this chain. Check before proceeding to avoid loss.",
  sectionBalance: {
    title: 'Balance',
  },
  sectionTo: {
    addrValidator__empty: 'Please input address',
    addrValidator__invalid: 'This address is invalid',
    searchInputPlaceholder: 'Enter address or search',
  },
  switchRecipient: 'Change recipient',
  To: 'To',
  whitelistAlert__disabled: 'Whitelist is disabled. You can send to any address.',
  whitelistAlert__notWhitelisted: 'This address is not whitelisted. I agree to send to it this time.',
  whitelistAlert__notWhitelisted_tip: 'This address is not on your whitelist',
  whitelistAlert__temporaryGranted: 'Temporary permission granted',
  whitelistAlert__whitelisted: 'This address is on your whitelist',
}
