export const activities = {
  signedTx: {
    CancelTxConfirmPopup: {
      desc: 'This will remove the pending transaction from your interface. You can then initiate a new transaction.',
      title: 'Clear Pending Locally',
      warning: 'The removed transaction may still be confirmed on-chain unless it is replaced.',
    },
    CancelTxPopup: {
      options: {
        onChainCancel: {
          desc: 'New transaction to cancel, requires gas',
          title: 'On-chain Cancel',
        },
        quickCancel: {
          desc: 'Cancel before broadcasting, no gas fee',
          tips: "Only supported for transactions that haven't broadcast",
          title: 'Quick Cancel',
        },
        removeLocalPendingTx: {
          desc: 'Remove the pending transaction from the interface',
          title: 'Clear Pending Locally',
        },
      },
      title: 'Cancel transaction',
    },
    common: {
      cancelTx: 'Cancel tx',
      initialTx: 'Initial tx',
      pendingDetail: 'Pending detail',
      speedUpTx: 'Speed up tx',
      unknownProtocol: 'Unknown protocol',
      unlimited: 'unlimited',
    },
    empty: {
      desc: 'Transactions that you sign with Ferno appear here',
      title: 'No Transaction history',
      titleLastThreeMonths: 'No Transaction history in 90 Days',
    },
    explain: {
      approve: 'Approve {{count}} {{token}} for {{protocol}}',
      cancel: 'Cancel {{token}} Approval for {{protocol}}',
      cancelNFTCollectionApproval: 'Cancel NFT collection approval for {{protocol}}',
      cancelSingleNFTApproval: 'Cancel single NFT approval for {{protocol}}',
      nftCollectionApproval: 'NFT collection approval for {{protocol}}',
      send: 'Send {{amount}} {{symbol}}',
      singleNFTApproval: 'Single NFT approval for {{protocol}}',
      unknown: 'Unknown transaction',
    },
    message: {
      cancelSuccess: 'Canceled',
      deleteSuccess: 'Deleted',
    },
    status: {
      canceled: 'Canceled',
      failed: 'Failed',
      pending: 'Pending',
      pendingBroadcast: 'Pending: to be broadcast',
      pendingBroadcasted: 'Pending: broadcasted',
      pendingBroadcastFailed: 'Pending: Broadcast failed',
      submitFailed: 'Failed to submit',
      withdrawed: 'Canceled before broadcast',
    },
    tips: {
      canNotCancel: 'Cannot speed up or cancel: Not the first pending txn',
      pendingDetail:
        'Only one transaction will be completed, and it is almost always the one with the highest gas price',
    },
  },
}
