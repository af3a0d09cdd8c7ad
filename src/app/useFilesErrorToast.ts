import {useEffect} from 'react'
import {onFilesError} from '@/platform/files'
import {toast} from '@/ui/toast/toast'

/** The app goes on with what is in memory, so the person must know that it will be lost. */
export function useFilesErrorToast() {
  useEffect(() => onFilesError(error => void toast.error(error.message)), [])
}
