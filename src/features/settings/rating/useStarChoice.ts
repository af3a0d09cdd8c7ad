import {useEffect, useEffectEvent, useState} from 'react'
import {sendRateEvent, useRateModal} from '@/core/settings/rating/useRateModal'

function starToText(count: number): string {
  return ['One', 'Two', 'Three', 'Four', 'Five'][count - 1] ?? 'Unknown'
}

/** The chosen stars play for `delay` milliseconds, and then the modal opens, unless the card has gone by then. */
export function useStarChoice(delay: number) {
  const {toggleShowRateModal} = useRateModal()
  const [pendingStars, setPendingStars] = useState(0)

  const openModal = useEffectEvent(() => {
    toggleShowRateModal(true, {starCountOnOpen: pendingStars})
    sendRateEvent(`Rate_Star_${starToText(pendingStars)}`)
    setPendingStars(0)
  })
  useEffect(() => {
    if (!pendingStars) return
    const timer = setTimeout(() => openModal(), delay)
    return () => clearTimeout(timer)
  }, [pendingStars, delay])

  return {pendingStars, choose: (stars: number) => setPendingStars(first => first || stars)}
}
