import {useEffect, useRef} from 'react'
import {t} from '@/i18n'
import {onFilesError} from '@/platform/files'
import {toast} from '@/ui/toast/toast'

/** Two sentences take longer to read than other toasts. */
const READING_MS = 8000

/**
 * The app goes on with what is in memory, so the person must know, once, that it will be lost. Only what is drawn with
 * the screens calls this: before them there is neither the person's language nor a place for a toast.
 */
export function useFilesErrorToast() {
  const hasTold = useRef(false)
  useEffect(
    () =>
      onFilesError(() => {
        if (!hasTold.current) toast.error(t('global.changesNotSaved'), {duration: READING_MS})
        hasTold.current = true
      }),
    [],
  )
}
