import type {CloudFault} from './Cloud'
import {simulatedCloud, type UploadAnswer} from './simulatedCloud'

interface Situation {
  fault: CloudFault
  /** What the person answers when Google asks. */
  signsIn: boolean
  upload: UploadAnswer
}

const USUAL: Situation = {fault: 'none', signsIn: true, upload: 'upload'}
const stored = new Map<string, string>()
let situation = USUAL

export const {cloudFiles, googleSignIn} = simulatedCloud({
  storage: {getItem: key => stored.get(key) ?? null, setItem: (key, value) => stored.set(key, value)},
  fault: () => situation.fault,
  askToSignIn: () => situation.signsIn,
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
