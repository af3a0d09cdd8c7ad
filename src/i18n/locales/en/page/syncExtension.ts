export const syncExtension = {
  imported: 'Imported to Ferno Mobile',
  importedSuccessfully: 'Imported successfully',
  importedTips: 'These wallets are now on your phone',
  newUserVerify:
    'The scanned data is encrypted. Enter the extension password to decrypt it. It will also become your password for Ferno Mobile.',
  noNewAddr: 'No new wallets to import',
  scanTips1: 'Open Ferno Extension and select “Ferno Mobile”',
  scanTips2: 'Scan the QR code to start syncing',
  syncingProgress: 'Scanning ({{ percent }})',
  syncingTips: 'Hold your camera still until the scan is complete',
  unreadable: 'The scanned code holds no wallet that can be read',
  verifyTips: 'The scanned data is encrypted. Enter the Ferno Extension password to decrypt it.',
  verifyWithPassword: 'Verify with Ferno Extension Password',
}
