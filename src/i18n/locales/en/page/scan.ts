export const scan = {
  noCamera: 'No Camera Device',
  noCameraDevice: 'No camera found',
  noPermission: 'Camera permission is not granted. You can grant it on',
  noQRCodeFound: 'No QR code found',
  selectFromAlbum: 'Select from Album',
  settings: 'setting',
  startFailed: 'The scanner could not be started: {{reason}}',
  title: 'Scan',
}
