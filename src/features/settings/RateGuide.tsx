import {useExposureRateGuide} from '@/core/settings/rating/rateGuide'
import {RateModal} from './rating/RateModal'
import {RateModalTriggerOnHome} from './rating/RateModalTriggerOnHome'

/** The home's invitation to rate the app, while it is due. The balance goes along with written feedback. */
export function RateGuide({totalBalanceText}: {totalBalanceText: string}) {
  const {shouldShowRateGuideOnHome} = useExposureRateGuide()
  if (!shouldShowRateGuideOnHome) return null
  return (
    <>
      <RateModalTriggerOnHome />
      <RateModal totalBalanceText={totalBalanceText} />
    </>
  )
}
