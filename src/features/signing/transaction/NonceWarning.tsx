import {type GasNonceCheckIssue, NONCE_FAR_AHEAD} from '@/core/gas/checkGasAndNonce'
import {Warning} from '../frame/Warning'

/** Stands beside the settings in which the person can mend it. */
export function NonceWarning({checkErrors}: {checkErrors: readonly GasNonceCheckIssue[]}) {
  const issue = checkErrors.find(({code}) => code === NONCE_FAR_AHEAD)
  return issue && <Warning text={issue.msg} />
}
