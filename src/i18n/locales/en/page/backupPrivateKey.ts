export const backupPrivateKey = {
  alert: 'Never share your private key. Anyone who has it controls this wallet and can take everything in it.',
  clickToShow: 'Tap to show private key',
  clickToShowQr: 'Tap to show QR code',
  copyPrivateKey: 'Copy Private Key',
}
