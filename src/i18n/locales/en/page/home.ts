export const home = {
  services: {
    approvals: 'Approvals',
    bridge: 'Bridge',
    buy: 'Buy',
    copyTrading: 'Copy Trading',
    dapps: 'Dapps',
    gasAccount: 'ZodOveraze',
    history: 'Transactions',
    more: 'More',
    queue: 'Queue',
    receive: 'Receive',
    search: 'Search',
    send: 'Send',
    swap: 'Swap',
    websites: 'Websites',
  },
}
