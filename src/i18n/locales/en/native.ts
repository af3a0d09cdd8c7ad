export const native = {
  authentication: {
    auth_prompt_cancel: 'Cancel',
    auth_prompt_desc: 'Please authenticate in order to use Ferno',
    auth_prompt_title: 'Authentication required',
  },
  biometrics: {
    enable_biometrics: 'Unlock with biometrics?',
    enable_device_passcode_android: 'Unlock with your device PIN?',
    enable_device_passcode_ios: 'Unlock with your device passcode?',
    enable_faceid: 'Unlock with Face ID?',
    enable_fingerprint: 'Unlock with your fingerprint?',
    enable_touchid: 'Unlock with Touch ID?',
  },
}
