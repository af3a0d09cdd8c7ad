import {useLayoutEffect} from 'react'
import {markAtSensitiveModal, removeAtSensitiveModal} from './useSensitiveGlobalModalsOpened'

/** Forbids screen capture for as long as it is mounted. */
export function SensitiveScene({id}: {id: string}) {
  useLayoutEffect(() => {
    markAtSensitiveModal(id)
    return () => removeAtSensitiveModal(id)
  }, [id])
  return null
}
