import type {CloudFault} from './Cloud'
import {SIMULATED_ACCOUNTS, simulatedCloud, type UploadAnswer} from './simulatedCloud'

interface Situation {
  fault: CloudFault
  /** The account that the person chooses when Google asks. Empty for somebody who cancels. */
  signsInAs: string
  upload: UploadAnswer
}

const USUAL: Situation = {fault: 'none', signsInAs: SIMULATED_ACCOUNTS.usual, upload: 'upload'}
const stored = new Map<string, string>()
let situation = USUAL

export const {cloudFiles, googleSignIn} = simulatedCloud({
  storage: {getItem: key => stored.get(key) ?? null, setItem: (key, value) => stored.set(key, value)},
  fault: () => situation.fault,
  askToSignIn: () => situation.signsInAs,
  askToUpload: () => situation.upload,
})

/** For tests: what differs from a cloud that works and a person who signs in. */
export function pretendCloud(unusual: Partial<Situation>) {
  situation = {...USUAL, ...unusual}
}

/** For tests: an empty cloud that nobody is signed in to. */
export function resetCloud() {
  stored.clear()
  cloudFiles.setAccessToken('')
  situation = USUAL
}
