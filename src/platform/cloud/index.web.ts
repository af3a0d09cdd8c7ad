import {showDialog} from '../alerts/showDialog'
import {cloudFault} from './browserFault'
import {SIMULATED_ACCOUNTS, simulatedCloud, type UploadAnswer} from './simulatedCloud'

/** A browser has no cloud: dialogs play it, and its files lie in the browser's storage, apart from the wallet's. */
export const {cloudFiles, googleSignIn} = simulatedCloud({
  storage: localStorage,
  fault: cloudFault,
  askToSignIn: () =>
    showDialog({
      title: 'Simulated Google sign-in',
      message: 'No real account is used.',
      choices: [
        {text: 'Sign in', answer: SIMULATED_ACCOUNTS.usual},
        {text: 'Other account', answer: SIMULATED_ACCOUNTS.other},
        {text: 'Cancel', answer: ''},
      ],
      dismissed: '',
    }),
  askToUpload: path =>
    showDialog<UploadAnswer>({
      title: 'Simulated cloud',
      message: `${path}\n\nThe file stays in this browser. It is no real backup.`,
      choices: [
        {text: 'Upload', answer: 'upload'},
        {text: 'Damage', answer: 'damage'},
        {text: 'Fail', answer: 'fail'},
      ],
      dismissed: 'fail',
    }),
})
