export const unlock = {
  biometrics: {
    enableBiometricAlert: {
      content:
        'Unlock your wallet with {{ bioType }} instead of typing your password. You can turn this off in Settings at any time.',
      no: 'Not Now',
      title: 'Enable {{ bioType }}?',
      yes: 'Enable',
    },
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
    placeholder: 'Enter Your Password',
    required: 'Please enter your password',
  },
}
