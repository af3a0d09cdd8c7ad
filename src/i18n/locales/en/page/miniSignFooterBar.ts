export const miniSignFooterBar = {
  changedMeanwhile: 'The transaction has changed. Please check it and confirm again.',
  confirmTransaction: 'Confirm the Transaction',
  failedTo: 'Failed to {{action}}',
  onlyApprovalSent: 'Only the approval was sent.',
  pleaseRetry: '{{headline}}: Please Retry',
  replaced: 'Another transaction with the same nonce was confirmed in its place.',
  reverted: 'The transaction was mined, but it failed.',
  status: {
    txCreated: 'Transaction created',
    txSending: 'Sending transaction',
    txSendings: 'Sending transaction {{current}} of {{total}}',
    txSigned: 'Signed. Creating transaction',
  },
  stillPending: 'The transaction is still pending. You can follow it in the history.',
  stopped: 'The transaction was stopped because you left the screen or the wallet was locked.',
  submitting: 'Submitting Transaction',
}
