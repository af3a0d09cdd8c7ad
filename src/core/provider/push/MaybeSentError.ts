import {ProviderError} from '@/core/foundation/ProviderError'
import {t} from '@/i18n'

/**
 * Nobody can tell whether the transaction went out. It stands in the history as pending, and goes out by itself. This is
 * not a failure to try again after: another try could pay twice.
 */
export class MaybeSentError extends ProviderError {
  override name = 'MaybeSentError'

  /** `text` tells the person where to look. */
  constructor(
    readonly hash: string,
    text = t('background.error.maybeSent'),
  ) {
    super(-32603, text, {hash})
  }
}
