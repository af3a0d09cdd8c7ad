/**
 * English texts for three alerts around a Ledger: one asks for Bluetooth access, one says that
 * Bluetooth is off, and one reports outdated firmware. Both open_settings buttons read "OK".
 */
export const bluetooth = {
  permissions_alert: {
    cancel: "Don't Allow",
    message: 'Ferno Wallet uses bluetooth access to connect Ledger',
    open_settings: 'OK',
    title: '"Ferno Wallet" Would Like to Use Bluetooth',
  },
  powered_off_alert: {
    cancel: "Don't Allow",
    message: 'Please turn on Bluetooth to use this feature',
    open_settings: 'OK',
    title: 'Bluetooth is off',
  },
  update_firmware_alert: {
    cancel: 'Cancel',
    message: 'Check out how to update Ledger firmware from Ledger support',
    title: 'Ledger Firmware Outdated',
    update: 'Update',
  },
}
