import {useEffect} from 'react'
import {messageOf} from '@/core/foundation/errors'
import {translateMessage} from '@/i18n'
import {toast} from '../toast/toast'

/** Says why a read has failed, once for each failure. */
export function useFailureToast(error: Error | null) {
  useEffect(() => {
    if (error) toast.error(translateMessage(messageOf(error)))
  }, [error])
}
