export const manageAddress = {
  'add-address': 'Add Wallet',
  cancel: 'Cancel',
  confirm: 'Confirm',
  'delete-checklist-1':
    "I understand that the private key and seed phrase of this wallet will be deleted with it, and that Ferno can't restore them",
  'delete-checklist-2':
    "I confirm that I have backed up the private key or seed phrase, and I'm ready to delete it now",
  enterPassphraseTitle: 'Enter Passphrase',
  enterThePassphrase: 'Enter the passphrase',
  passphraseError: 'The passphrase is incorrect',
  'private-key': 'Private Key',
  quickAddressTitle_one: '{{count}} Wallet',
  quickAddressTitle_other: '{{count}} Wallets',
  'seed-phrase': 'Seed Phrase',
  'watch-address': 'Watch-Only',
}
