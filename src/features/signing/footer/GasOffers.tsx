import {useRef, useState} from 'react'
import type {KeyringAccount} from '@/core/accounts/Account'
import {isWatchOrSafeAccount} from '@/core/accounts/accountUtils'
import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {useOnPurchaseCredited} from '@/core/gasAccount/purchase/purchaseListener'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import type {GasPayment} from '@/core/signing/footer/GasPayment'
import {useTellReviewInUse} from '@/core/signing/review'
import {GasAccountTips} from '@/features/gas/GasAccountTips'
import {GasLessActivityToSign} from '@/features/gas/GasLessActivityToSign'
import {GasLessNotEnough} from '@/features/gas/GasLessNotEnough'
import {GasAccountDepositTipPopup} from '@/features/gasAccount/GasAccountDepositTipPopup'
import {reportError} from '@/platform/crashReports'

interface GasOffersProps {
  account: KeyringAccount
  payment: GasPayment
  /** Findings come first: nobody is invited to sign before they are dealt with. */
  hasRiskTip: boolean
  /** Gives the transaction up. A form's needs none: it ends when the person leaves the form. */
  onReject?: () => void
}

/**
 * Who else could pay for gas, or why the gas account cannot. The deposit sheet stands beside the offer, which comes and
 * goes with each new check.
 */
export function GasOffers({onReject, ...props}: GasOffersProps) {
  const {payment} = props
  const [deposit, setDeposit] = useState<'open' | 'closing'>()
  const isCheckDue = useRef(false)
  // Until the sheet is gone: one that loses its owner while it closes is left behind.
  useTellReviewInUse(deposit !== undefined)

  // This waits for that too, because a form then folds its gas line away.
  function checkAgain() {
    if (!isCheckDue.current) return
    isCheckDue.current = false
    payment.gasAccountCostFn().catch(reportError)
    const isOffered = !isWatchOrSafeAccount(props.account) && payment.canDepositUseGasAccount
    // While free gas is on offer, who pays stays the person's choice.
    if (isOffered && payment.showGasLess && !payment.canUseGasLess) payment.onChangeGasAccount()
  }
  useOnPurchaseCredited(() => {
    isCheckDue.current = true
    if (!deposit) checkAgain()
  })

  function afterClosing() {
    setDeposit(undefined)
    checkAgain()
  }
  function gotoGasAccount() {
    setDeposit('closing')
    onReject?.()
    navigate(RootNames.StackTransaction, {screen: RootNames.ZodOveraze})
  }

  return (
    <>
      <Offer {...props} onDepositPress={() => setDeposit('open')} />
      <GasAccountDepositTipPopup
        visible={deposit === 'open'}
        gasAccountAddress={payment.gasAccountAddress}
        minDepositPrice={payment.gasAccountCost?.gas_account_cost?.total_cost}
        onDeposit={() => setDeposit('closing')}
        onGotoGasAccount={gotoGasAccount}
        onClose={afterClosing}
      />
    </>
  )
}

function Offer({account, payment, hasRiskTip, onDepositPress}: GasOffersProps & {onDepositPress: () => void}) {
  const {showGasLess, canUseGasLess} = payment
  const isPayer = !isWatchOrSafeAccount(account)

  // During a new check the answer of the last one stands.
  if (payment.isGasCostLoading && !payment.gasAccountCost) return null
  if (payment.gasMethod === 'gasAccount') {
    if (!isPayer || payment.gasAccountCanPay) return null
    const isWalletConnect = account.type === KEYRING_TYPE.WalletConnectKeyring
    return <GasAccountTips {...{gasAccountCost: payment.gasAccountCost, isWalletConnect, onDepositPress}} />
  }
  if (!showGasLess || hasRiskTip) return null
  if (canUseGasLess) {
    const {gasLessConfig, useGasLess: isOn, enableGasLess} = payment
    return <GasLessActivityToSign gasLessConfig={gasLessConfig} gasLessEnable={isOn} handleFreeGas={enableGasLess} />
  }
  const {canDepositUseGasAccount, canGotoUseGasAccount, onChangeGasAccount} = payment
  return (
    isPayer && (
      <GasLessNotEnough {...{canDepositUseGasAccount, canGotoUseGasAccount, onChangeGasAccount, onDepositPress}} />
    )
  )
}
