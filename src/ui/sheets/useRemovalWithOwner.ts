import {type BottomSheetModalProps, useBottomSheetModalInternal} from '@gorhom/bottom-sheet'
import {usePortal} from '@gorhom/portal'
import {useEffect, useId, useLayoutEffect, useRef, useState} from 'react'

type Props = Pick<BottomSheetModalProps, 'name' | 'onAnimate' | 'onDismiss'>

/**
 * A sheet is drawn apart from the component that owns it. The library closes it when that component goes, but only if
 * it has begun to rise: an earlier one would stay for good, also over the unlock screen. A sheet with the returned
 * properties is removed then too.
 */
export function useRemovalWithOwner({name: givenName, onAnimate, onDismiss}: Props): Props {
  const ownName = useId()
  const name = givenName ?? ownName
  const hasMoved = useRef(false)
  const {removePortal} = usePortal(useBottomSheetModalInternal().hostName)
  useEffect(
    () => () => {
      if (!hasMoved.current) removePortal(name)
    },
    [name, removePortal],
  )
  const [dismissals, setDismissals] = useState(0)
  // A render that was under way when the sheet closed puts it back, unseen: it would never open again. The library's own
  // effects come after this one, so a sheet that was called back in the same moment stays.
  useLayoutEffect(() => {
    if (dismissals && !hasMoved.current) removePortal(name)
  }, [dismissals, name, removePortal])
  return {
    name,
    onAnimate(...move) {
      hasMoved.current = true
      onAnimate?.(...move)
    },
    onDismiss() {
      hasMoved.current = false
      setDismissals(count => count + 1)
      onDismiss?.()
    },
  }
}
