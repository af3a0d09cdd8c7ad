import {useTranslation} from 'react-i18next'
import {ColumnTitles} from '@/ui/components/ColumnTitles'
import {explain} from '../parts/explain'

const REASONS = {recipientAddress: 'riskMessageFromAddress', destinationChain: 'riskMessageFromChain'} as const

/** Above a list of recipients or chains with their limits. */
export function LimitHeads({of}: {of: keyof typeof REASONS}) {
  const {t} = useTranslation()
  const text = t(`page.gasAccount.withdrawPopup.${REASONS[of]}`)
  return (
    <ColumnTitles
      left={t(`page.gasAccount.withdrawPopup.${of}`)}
      right={t('page.gasAccount.withdrawPopup.withdrawalLimit')}
      onInfo={() => explain({text, buttonTitle: t('page.gasAccount.withdrawPopup.tipsBtn')})}
    />
  )
}
