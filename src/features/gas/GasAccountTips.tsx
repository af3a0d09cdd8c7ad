import {useTranslation} from 'react-i18next'
import type {GasAccountCheck} from '@/core/foundation/api/records/gasAccount'
import type {TextIn} from '@/i18n'
import {OfferRow} from './offers/OfferRow'

interface GasAccountTipsProps {
  gasAccountCost?: GasAccountCheck | undefined
  isWalletConnect: boolean
  onDepositPress: () => void
}

/** Says why the gas account, which the person has chosen, cannot pay. */
export function GasAccountTips(props: GasAccountTipsProps) {
  const {t} = useTranslation()
  const obstacle = obstacleOf(props)
  if (!obstacle) return null
  const deposit = {title: t('page.signFooterBar.gasAccount.deposit'), onPress: props.onDepositPress}
  const text = t(`page.signFooterBar.gasAccount.${obstacle}`)
  return <OfferRow tone="warning" text={text} button={obstacle === 'notEnough' ? deposit : undefined} />
}

type Obstacle = TextIn<'page.signFooterBar.gasAccount'>

function obstacleOf({gasAccountCost, isWalletConnect}: GasAccountTipsProps): Obstacle | null {
  if (isWalletConnect) return 'WalletConnectTips'
  // The gas line says that the cost could not be read. Nobody should deposit money because of that.
  if (!gasAccountCost) return null
  if (gasAccountCost.chain_not_support) return 'chainNotSupported'
  return gasAccountCost.balance_is_enough ? null : 'notEnough'
}
