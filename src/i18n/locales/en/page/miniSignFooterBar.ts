export const miniSignFooterBar = {
  changedMeanwhile: 'The transaction has changed. Please check it and confirm again.',
  confirmTransaction: 'Confirm the Transaction',
  failedTo: 'Failed to {{action}}',
  pleaseRetry: '{{headline}}: Please Retry',
  reverted: 'The transaction was mined, but it failed.',
  status: {
    txCreated: 'Transaction created',
    txSending: 'Sending transaction',
    txSendings: 'Sending transaction {{current}} of {{total}}',
    txSigned: 'Signed. Creating transaction',
  },
  stillPending: 'The transaction is still pending. You can follow it in the history.',
  submitting: 'Submitting Transaction',
}
