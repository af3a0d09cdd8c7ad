export const scan = {
  noCameraDevice: 'No camera found',
  noQRCodeFound: 'No QR code found',
  selectFromAlbum: 'Select from Album',
}
