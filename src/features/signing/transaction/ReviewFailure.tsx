import {useEffect} from 'react'
import {messageOf} from '@/core/foundation/errors'
import {translateMessage} from '@/i18n'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {toast} from '@/ui/toast/toast'

/** Higher up, the toast would cover the button. */
const BELOW_TOAST = {marginTop: 180}

/** In place of a transaction that could not be prepared or explained. A toast gives the reason. */
export function ReviewFailure({error, onRetry}: {error: Error | null; onRetry: () => unknown}) {
  useEffect(() => (error ? toast.error(translateMessage(messageOf(error))) : undefined), [error])
  return <LoadFailure onRetry={onRetry} style={BELOW_TOAST} />
}
