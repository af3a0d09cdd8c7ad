/*
 * Offers free gas and, after it is taken, swaps the offer for a banner. A press calls the caller's
 * handler at once and also starts a local timer. While that timer runs the offer stays, even if
 * gasLessEnable is already true, so the banner waits until the sweep time is over.
 */
import {useEffect, useState} from 'react'
import {useTranslation} from 'react-i18next'
import type {GaslessPromotion} from '@/core/foundation/api/records/transactions'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {GasIcon} from './gasIcons'
import {OfferRow} from './offers/OfferRow'
import {SWEEP_MS} from './offers/sweep'

interface GasLessActivityToSignProps {
  gasLessConfig?: GaslessPromotion
  /** Free gas is switched on. */
  gasLessEnable: boolean
  handleFreeGas: () => void
}

/** The offer of free gas, in its sponsor's look if it has one. Once it is taken, a banner says so. */
export function GasLessActivityToSign({gasLessConfig = {}, gasLessEnable, handleFreeGas}: GasLessActivityToSignProps) {
  const {button_text, before_click_text, after_click_text, logo, theme_color, dark_color} = gasLessConfig
  const {t} = useTranslation()
  const {isLight} = useTheme2024()
  // An empty colour becomes undefined here. OfferRow falls back to its tone with ??, which would
  // keep an empty string.
  const color = (isLight ? theme_color : dark_color) || undefined
  // Zero means that no sweep is running. A count, unlike a flag, changes with a second press too,
  // which restarts the timer: presses at 0 and 500 ms end the sweep at 1400 ms.
  const [pressesInSweep, setPressesInSweep] = useState(0)

  useEffect(() => {
    if (!pressesInSweep) return
    const timer = setTimeout(() => setPressesInSweep(0), SWEEP_MS)
    return () => clearTimeout(timer)
  }, [pressesInSweep])

  function accept() {
    setPressesInSweep(pressesInSweep + 1)
    handleFreeGas()
  }

  if (gasLessEnable && !pressesInSweep) return <FreeGasReady freeGasText={after_click_text} color={color} logo={logo} />
  return (
    <OfferRow
      tone="warning"
      text={before_click_text || t('page.signFooterBar.gasless.notEnough')}
      sponsorColor={button_text ? color : undefined}
      logo={button_text && logo}
      button={{title: button_text || t('page.signFooterBar.gasless.GetFreeGasToSign'), onPress: accept}}
    />
  )
}

function FreeGasReady({freeGasText, color, logo}: {freeGasText?: string; color?: string; logo?: string}) {
  const {t} = useTranslation()
  const {colors2024} = useTheme2024()
  // The sponsor's colour and logo appear only along with the sponsor's own text.
  if (freeGasText) return <OfferRow tone="ready" text={freeGasText} sponsorColor={color} logo={logo} />
  const icon = <GasIcon color={colors2024['brand-default']} />
  return <OfferRow tone="ready" text={t('page.signFooterBar.gasless.ready')} icon={icon} />
}
