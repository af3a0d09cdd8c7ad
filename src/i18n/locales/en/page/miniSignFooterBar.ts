export const miniSignFooterBar = {
  status: {
    txCreated: 'Transaction created',
    txSending: 'Sending transaction',
    txSendings: 'Sending transaction {{current}} of {{total}}',
    txSigned: 'Signed. Creating transaction',
  },
}
