import {useTranslation} from 'react-i18next'
import {OfferRow} from './offers/OfferRow'

interface GasLessNotEnoughProps {
  canGotoUseGasAccount?: boolean
  onChangeGasAccount?: () => void
}

/** The balance cannot pay for gas and nobody sponsors it. The gas account may still pay. */
export function GasLessNotEnough({canGotoUseGasAccount, onChangeGasAccount}: GasLessNotEnoughProps) {
  const {t} = useTranslation()
  const button =
    canGotoUseGasAccount && onChangeGasAccount
      ? {title: t('page.signFooterBar.gasAccount.useGasAccount'), onPress: onChangeGasAccount}
      : undefined
  return <OfferRow tone="warning" text={t('page.signFooterBar.gasless.notEnough')} button={button} />
}
