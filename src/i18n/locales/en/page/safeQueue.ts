export const safeQueue = {
  accountSelectTitle: 'Select a Wallet to Submit This Transaction',
  action: {
    cancel: 'Cancel Pending Transaction',
    send: 'Send',
  },
  approvalExplain: 'Approve {{counts}} {{token}} for {{protocol}}',
  cancelExplain: 'Cancel {{token}} Approval for {{protocol}}',
  loading: 'Loading transactions',
  loadingFaild: 'Failed to load. The network may be unstable, so please try again later.',
  LowerNonceError: 'Only the transaction with nonce {{nonce}} can be submitted now, once it has enough confirmations',
  noData: 'No pending transactions',
  replaceBtn: 'Replace',
  ReplacePopup: {
    desc: "A signed transaction can't be removed. It can only be replaced by a new transaction with the same nonce.",
    options: {
      reject: 'Reject Transaction',
      send: 'Send Token',
    },
    title: 'Replace This Transaction',
  },
  sameNonceWarning: 'These transactions have the same nonce. Only one of them can be executed.',
  submitBtn: 'Submit',
  title: 'Queue ({{total}})',
  unknownProtocol: 'Unknown protocol',
  unknownTx: 'Unknown transaction',
  unlimited: 'unlimited',
  viewBtn: 'View',
}
