export const constant = {
  IMPORTED_BY: 'Imported by {{name}}',
  IMPORTED_HD_KEYRING: 'Imported by Seed Phrase',
  IMPORTED_HD_KEYRING_NEED_PASSPHRASE: 'Imported by Seed Phrase (Passphrase)',
  KEYRING_TYPE_TEXT: {
    HdKeyring: 'Created by Seed Phrase',
    SimpleKeyring: 'Imported by Private Key',
    WatchAddressKeyring: 'Contact',
  },
}
