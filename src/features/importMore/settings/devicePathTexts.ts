/** The kinds of path that a device may use. `text` ends the key of their descriptions. */
export const DEVICE_PATHS = [
  {value: 'LedgerLive', title: 'Ledger Live', text: 'ledgerLive'},
  {value: 'BIP44', title: 'BIP44', text: 'bip44'},
  {value: 'Legacy', title: 'Legacy', text: 'legacy'},
] as const
