import {useSetAtom} from 'jotai'
import {useEffect, useEffectEvent} from 'react'
import {useTranslation} from 'react-i18next'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {fetchBiometricsAtom, isOfferAnsweredAtom} from '@/core/lock/hooks/biometricsState'
import {toast} from '@/ui/toast/toast'

/** Two sentences take longer to read than other toasts. */
const READING_MS = 8000

/**
 * A phone gives up the copy of the password once a finger or a face is added to it. The person learns of it wherever they
 * are, for it may not have been them, and the next unlock offers to keep a copy again.
 */
export function useBiometricsLost() {
  const {t} = useTranslation()
  const fetchBiometrics = useSetAtom(fetchBiometricsAtom)
  const setIsOfferAnswered = useSetAtom(isOfferAnsweredAtom)
  const onLost = useEffectEvent(() => {
    toast.info(t('page.unlock.biometrics.turnedOff'), {duration: READING_MS})
    setIsOfferAnswered(false)
    void fetchBiometrics()
  })
  useEffect(() => {
    const hear = () => onLost()
    eventBus.on(EVENTS.BIOMETRICS_LOST, hear)
    return () => void eventBus.off(EVENTS.BIOMETRICS_LOST, hear)
  }, [])
}
