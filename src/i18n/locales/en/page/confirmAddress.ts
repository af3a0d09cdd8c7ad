export const confirmAddress = {
  addToWhitelist: 'Add to whitelist',
  brandNameTail: 'Address',
  checkbox: 'I understand the risks and want to continue',
  dexNameTail: 'Deposit Address',
  notChecked: 'This address could not be checked for risks',
  risks: {
    contractAddress: 'Contract address detected, funds may be lost',
    dexNoDeposite: 'Not a CEX deposit address, funds may be lost',
    noSend: 'No transfers to this address in 180 days',
    scamAddress: 'Scam address flagged by Ferno',
  },
  sendTo: 'Send to this Address',
  tipForWhiteList: 'You can send to whitelisted addresses without this confirmation',
  title: 'Confirm Address',
}
