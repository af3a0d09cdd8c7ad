import {useTranslation} from 'react-i18next'
import {OfferRow} from './offers/OfferRow'

interface GasLessNotEnoughProps {
  canDepositUseGasAccount?: boolean
  onDepositPress?: () => void
  canGotoUseGasAccount?: boolean
  onChangeGasAccount?: () => void
}

/** The balance cannot pay for gas and nobody sponsors it. The gas account may still pay, now or after a deposit. */
export function GasLessNotEnough(props: GasLessNotEnoughProps) {
  const {t} = useTranslation()
  const offer = offerOf(props)
  const button = offer?.onPress && {title: t(`page.signFooterBar.gasAccount.${offer.text}`), onPress: offer.onPress}
  return <OfferRow tone="warning" text={t('page.signFooterBar.gasless.notEnough')} button={button} />
}

function offerOf(props: GasLessNotEnoughProps) {
  if (props.canDepositUseGasAccount) return {text: 'deposit', onPress: props.onDepositPress} as const
  return props.canGotoUseGasAccount ? ({text: 'useGasAccount', onPress: props.onChangeGasAccount} as const) : undefined
}
