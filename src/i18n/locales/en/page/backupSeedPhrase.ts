export const backupSeedPhrase = {
  alert: 'Never share your seed phrase. Anyone who has it controls all of its wallets and can take everything in them.',
  clickToShow: 'Tap to show seed phrase',
  copySeedPhrase: 'Copy Seed Phrase',
  passphrase: 'This wallet also needs its passphrase. Without it, these words open another, empty wallet.',
  qrCodePopupTips: 'Never show this QR code to anyone. Whoever scans it gets your seed phrase.',
  qrCodePopupTitle: 'Seed Phrase QR Code',
  showQrCode: 'Show QR Code',
}
