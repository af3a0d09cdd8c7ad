import {useTranslation} from 'react-i18next'
import type {HoldingLevel} from '@/core/signing/connect/whatHoldsConnect'
import {SecurityEngineLevel} from '@/features/actions/SecurityEngineLevel'
import {useGetBinaryMode} from '@/ui/theme/useGetBinaryMode'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {RiskBanner} from './RiskBanner'

/** Says why Sign is held back, in the colours of the worst finding. */
export function RiskTip({level, onIgnoreAll}: {level: HoldingLevel; onIgnoreAll: () => void}) {
  const {t} = useTranslation()
  const colors = useThemeColors()
  const isLight = useGetBinaryMode() === 'light'
  const tone = {
    // Dark red cannot be read on the dark theme's background.
    forbidden: {backgroundColor: colors['red-light-2'], color: colors[isLight ? 'red-dark' : 'neutral-title-1']},
    danger: {backgroundColor: colors['red-light'], color: colors['red-default']},
    warning: {backgroundColor: colors['orange-light'], color: colors['orange-default']},
  }[level]
  const text = t('page.signFooterBar.processRiskAlert')
  return <RiskBanner {...tone} text={text} Icon={SecurityEngineLevel[level].icon} onIgnoreAll={onIgnoreAll} />
}
