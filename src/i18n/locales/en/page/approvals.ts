export const approvals = {
  allApprovals: 'Approvals',
  approvedAssets: 'Approved Contracts',
  approvedAssetsAndAmount: 'Approved Assets and Amounts',
  approvedContracts: 'Approved Assets and Amounts',
  asset: 'Asset',
  chainsFailed: 'Approvals on {{chains}} could not be loaded, so some may be missing here.',
  component: {
    RevokeButton: {
      btnText: 'Revoke',
      btnText_one: 'Revoke ({{count}})',
      btnText_other: 'Revoke ({{count}})',
      btnText_zero: 'Revoke',
      permit2Batch: {
        modalContent: 'Approvals under the same Permit2 contract are revoked together with one signature.',
        modalTitle_one: 'A total of <2>{{count}}</2> signature is required',
        modalTitle_other: 'A total of <2>{{count}}</2> signatures is required',
      },
    },
    ViewMore: {
      text: 'View more',
    },
  },
  continueRevoke: 'Continue',
  contractAddress: 'Contract address',
  errorReason: {
    title: 'Revoke Failed',
  },
  gasFee: 'Gas Fee',
  leavingThisPageWillStopTheRevokeProcess:
    'Leaving this page will stop the revoke process. Approvals that are already revoked stay revoked.',
  list: {
    symbol: 'Approvals',
    symbol_one: 'Approval',
  },
  myBalance: 'My Balance',
  none: 'No approvals',
  notMatched: 'Not Matched',
  pauseRevoke: 'Pause',
  reviewAll: 'Review All approvals',
  revokeCompleted: 'Done',
  revokeFrom: 'Revoke from',
  revokeModal: {
    approvalCount: '{{count}} approvals',
    approvalCount_one: '{{count}} approval',
    approvalCount_other: '{{count}} approvals',
    defaultFailed: 'Transaction failed',
    estimatedGas: '(Est. Gas ≈{{cost}})',
    gasFeeUnknown: 'The gas fee in dollars is unknown',
    gasNotEnough: 'Not enough gas to submit',
    gasTooHigh: 'Gas fee is high',
    iGotIt: 'I Got It.',
    paused: 'Paused',
    simulationFailed: 'Simulation failed',
    stillRevoke: 'Revoke Anyway',
    submitTxFailed: 'Failed to submit',
  },
  revokeTitle: 'Revoke the approval of {{asset}} for {{spender}}',
  search: {
    placeholder: 'Search by Name / Address',
  },
  selectAll: 'Select All',
  startRevoke: 'Start Revoking',
  stopTheRevokeProcess: 'Stop the revoke process?',
  'tab-switch': {
    assets: 'By Assets',
    contract: 'By Contracts',
  },
  tableConfig: {
    byAssets: {
      columnCell: {
        approvedAmount: {
          tipApprovedAmount: 'Approved amount',
          tipMyBalance: 'My balance',
        },
      },
    },
    byContracts: {
      columnTip: {
        button: 'I Got It.',
        contractTrustValue:
          'Trust value refers to the total asset value spent by this contract. A low trust value indicates either risk or inactivity for 180 days.',
        contractTrustValueDanger: 'The contract trust value < $10,000',
        contractTrustValueWarning: 'The contract trust value < $100,000',
        normalTrustValueDanger: 'The contract trust value is {{ contractUsdText }}',
        revokeDangerTitle: 'Danger: Many revokes in 24h',
        revokeNewApproved: 'Newly approved users (24h): {{ count }}',
        revokeRecenet: 'Recently revoked users (24h): {{ count }}',
        revokeTrendsValueDanger: 'Revokes are several times higher than new approvals (24h)',
        revokeTrendsValueWarning: 'Revokes are higher than new approvals (24h)',
        revokeWarningTitle: 'Warning: Rising revokes',
      },
      columnTitle: {
        contractTrustValue: 'Contract trust value',
        revokeTrends: '24h Revoke Trends',
      },
    },
  },
  unknownContract: 'Unknown Contract',
  unselectAll: 'Unselect All',
  viaPermit2: 'Via Permit2',
}
