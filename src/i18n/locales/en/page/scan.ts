export const scan = {
  noCameraDevice: 'No camera found',
  noQRCodeFound: 'No QR code found',
  selectFromAlbum: 'Select from Album',
  startFailed: 'The scanner could not be started: {{reason}}',
}
