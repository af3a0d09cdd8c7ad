/*
 * Picks the colours, icon and text for the level that holds Connect back, and leaves the drawing
 * and the ignore action to RiskBanner.
 */
import {useTranslation} from 'react-i18next'
import type {HoldingLevel} from '@/core/signing/connect/whatHoldsConnect'
import {SecurityEngineLevel} from '@/features/actions/SecurityEngineLevel'
import {RcIconWarningCircleCC} from '@/ui/icons/commonIcons'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {RiskBanner} from '../footer/RiskBanner'

/** Says why Connect is held back. */
export function SecurityTip({level, onIgnoreAll}: {level: HoldingLevel; onIgnoreAll: () => void}) {
  const {t} = useTranslation()
  const {colors2024} = useTheme2024()
  // Each holding level needs an entry, as the result is spread into the banner. Only the warning
  // follows the theme's colours.
  const look = {
    forbidden: {backgroundColor: '#EFCFCF', color: '#AF160E', Icon: SecurityEngineLevel.forbidden.icon},
    danger: {backgroundColor: '#FCDCDC', color: '#EC5151', Icon: SecurityEngineLevel.danger.icon},
    warning: {
      backgroundColor: colors2024['orange-light-1'],
      color: colors2024['orange-default'],
      Icon: RcIconWarningCircleCC,
    },
  }[level]
  // Danger and warning share one text; forbidden has its own.
  const text = t(level === 'forbidden' ? 'page.connect.foundForbiddenRisk' : 'page.signFooterBar.processRiskAlert')
  return <RiskBanner {...look} text={text} onIgnoreAll={onIgnoreAll} />
}
