export const unlock = {
  biometrics: {
    enableBiometricAlert: {
      content:
        'Unlock your wallet with {{ bioType }} instead of typing your password. You can turn this off in Settings at any time.',
      no: 'Not Now',
      title: 'Enable {{ bioType }}?',
      yes: 'Enable',
    },
    turnedOff: 'A fingerprint or face may have been added to this phone, so biometrics was turned off. Check that before you turn it on again.',
    usePassword: 'Biometrics failed. Please use your password.',
  },
  btn: {
    switchtype_faceid: 'Unlock with Face ID',
    switchtype_fingerprint: 'Unlock with Fingerprint',
    switchtype_pwd: 'Unlock with Password',
    unlock: 'Unlock',
  },
  password: {
    error: 'Incorrect password',
    frozen: 'Too many failed attempts',
    frozenFor: 'Too many failed attempts, please try again after {{time}}',
    placeholder: 'Enter your password',
    required: 'Please enter your password',
  },
  unlocking: 'Unlocking',
  vault: {
    closed:
      'Your password is correct, but your wallet data could not be read. Nothing was deleted. Keep the app installed, restart it and try again.',
    closedTitle: 'Your wallet did not open',
    partial:
      'Your password is correct, but some of your wallets could not be read. Nothing was deleted. You can import them again with their seed phrase or private key.',
    partialTitle: 'Some wallets are missing',
  },
}
