import {useEffect, useRef} from 'react'
import {t} from '@/i18n'
import {toast} from '@/ui/toast/toast'

/** Gives what an import shows while it is busy. The toast does not outstay its screen. */
export function useImportingToast(isInFront = true) {
  const hide = useRef<() => void>(undefined)

  useEffect(() => {
    if (isInFront) return () => hide.current?.()
  }, [isInFront])

  return () => {
    hide.current = isInFront ? toast.show(t('page.newAddress.importing'), {duration: 100_000}) : undefined
    return hide.current
  }
}
