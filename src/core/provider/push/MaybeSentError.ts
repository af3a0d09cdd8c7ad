import {t} from '@/i18n'
import {ProviderError} from '../ProviderError'

/**
 * Nobody can tell whether the transaction went out. It stands in the history as pending and is watched. This is not a
 * failure to try again after: another try could pay twice.
 */
export class MaybeSentError extends ProviderError {
  override name = 'MaybeSentError'

  constructor(readonly hash: string) {
    super(-32603, t('background.error.maybeSent'), {hash})
  }
}
