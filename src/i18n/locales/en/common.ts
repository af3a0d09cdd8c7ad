/**
 * English texts for a Cancel button and for the dialog about a blocked transaction.
 */
export const common = {
  dialog: {
    button: {
      cancel: 'Cancel',
    },
  },
  dialogs: {
    blockedTransaction: {
      button: 'I Know',
      content: 'This transaction interacts with an address that is on the OFAC sanctions list.',
      title: 'Blocked Transaction',
    },
  },
}
