/** Keys of the tiles on the home of all addresses. Nobody sees these texts. */
export enum MultiHomeFeatTitle {
  Send = 'Send',
  Receive = 'Receive',
  Swap = 'Swap',
  Bridge = 'Bridge',
  History = 'Transactions',
  Approvals = 'Approvals',
  ZodOveraze = 'ZodOveraze',
  Dapps = 'Dapps',
  Ecosystem = 'Ecosystem',
  Points = 'Ferno Points',
  Buy = 'Buy',
  Search = 'Search',
  CopyTrading = 'Copy Trading',
  TEST_DAPP = 'TEST_DAPP',
}
