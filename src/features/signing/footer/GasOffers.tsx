import {useEffect, useEffectEvent} from 'react'
import type {KeyringAccount} from '@/core/accounts/Account'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import type {GasPayment} from '@/core/signing/footer/GasPayment'
import {GasAccountTips} from '@/features/gas/GasAccountTips'
import {GasLessActivityToSign} from '@/features/gas/GasLessActivityToSign'
import {GasLessNotEnough} from '@/features/gas/GasLessNotEnough'

interface GasOffersProps {
  account: KeyringAccount
  payment: GasPayment
  /** Findings come first: nobody is invited to sign before they are dealt with. */
  hasRiskTip: boolean
}

/** They pay no gas from here. */
const NO_PAYERS: readonly string[] = [KEYRING_TYPE.WatchAddressKeyring, KEYRING_TYPE.GnosisKeyring]

/**
 * Who else could pay for gas, or why the gas account cannot. It comes once the first checks have ended, and then
 * switches to the gas account if only that can pay.
 */
export function GasOffers({account, payment, hasRiskTip}: GasOffersProps) {
  const {showGasLess, canUseGasLess, canGotoUseGasAccount, onChangeGasAccount} = payment
  const isPayer = !NO_PAYERS.includes(account.type)

  const chooseFirstPayer = useEffectEvent(() => {
    if (showGasLess && !canUseGasLess && canGotoUseGasAccount) onChangeGasAccount()
  })
  useEffect(() => chooseFirstPayer(), [])

  if (payment.gasMethod === 'gasAccount') {
    if (!isPayer || payment.gasAccountCanPay || payment.isGasCostLoading) return null
    const isWalletConnect = account.type === KEYRING_TYPE.WalletConnectKeyring
    const {gasAccountCost, noCustomRPC} = payment
    return (
      <GasAccountTips gasAccountCost={gasAccountCost} noCustomRPC={noCustomRPC} isWalletConnect={isWalletConnect} />
    )
  }
  if (!showGasLess || hasRiskTip) return null
  if (canUseGasLess) {
    const {gasLessConfig, useGasLess: isOn, enableGasLess} = payment
    return <GasLessActivityToSign gasLessConfig={gasLessConfig} gasLessEnable={isOn} handleFreeGas={enableGasLess} />
  }
  return (
    isPayer && <GasLessNotEnough canGotoUseGasAccount={canGotoUseGasAccount} onChangeGasAccount={onChangeGasAccount} />
  )
}
