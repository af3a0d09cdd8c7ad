import {useState} from 'react'
import {findDeviceKind} from '@/core/hardware/deviceKinds'
import {executingSafe} from '@/core/safe/queue/executions'
import {useApproval} from '@/core/signing/approval/useApproval'
import {type TxReview, useTxReview} from '@/core/signing/transaction/useTxReview'
import {BlockedAddressDialog} from '@/features/actions/BlockedAddressDialog'
import {BroadcastMode, type BroadcastModeValue} from '@/features/gas/BroadcastMode'
import {FooterBar} from '../footer/FooterBar'
import {SignFrame} from '../frame/SignFrame'
import {PayingSafe} from '../safe/PayingSafe'
import {DraftGasLine, DraftSettings} from './draftControls'
import {NonceWarning} from './NonceWarning'
import type {TxAnswers, TxScreenProps} from './TxScreenProps'
import {TxTypeComponent} from './TxTypeComponent'

/** The approval of a transaction on an integrated chain. */
export function SignMainnetTx({tx, originLogo, onSubmit, onCancel}: TxScreenProps & TxAnswers) {
  const {request, chain, account} = tx
  const [, , rejectApproval] = useApproval()
  const review = useTxReview(tx)
  const {explained, signable, gasPayment} = review
  const payingSafe = executingSafe(tx.$ctx)
  const [broadcast, setBroadcast] = useState<BroadcastModeValue>({
    type: request.swapPreferMEVGuarded ? 'mev' : 'default',
  })

  async function submit() {
    if (!signable) return
    await onSubmit(signable, {
      pushType: broadcast.type,
      isGasLess: gasPayment.useGasLess,
      isGasAccount: gasPayment.gasAccountCanPay,
      sig: gasPayment.sig,
    })
  }

  const footer = (
    <FooterBar
      account={account}
      chain={chain}
      isSwap={request.isSwap}
      Header={!review.hasFailed && <GasLine tx={tx} review={review} />}
      disabledProcess={!signable}
      checkErrors={explained?.checkErrors}
      risk={review.findings.risk}
      gasPayment={gasPayment}
      onSubmit={submit}
      onCancel={onCancel}
    />
  )
  return (
    <>
      <SignFrame footer={footer}>
        {payingSafe && <PayingSafe address={payingSafe} />}
        <TxTypeComponent tx={tx} originLogo={originLogo} review={review} />
        {explained && request.swapPreferMEVGuarded && (
          <BroadcastMode value={broadcast} onChange={setBroadcast} chain={chain.enum} account={account} />
        )}
        {explained && <NonceWarning checkErrors={explained.checkErrors} />}
        {explained && <DraftSettings draft={explained.draft} setDraft={review.setDraft} />}
      </SignFrame>
      <BlockedAddressDialog visible={review.isBlocked} onConfirm={() => rejectApproval()} />
    </>
  )
}

function GasLine({tx, review}: Pick<TxScreenProps, 'tx'> & {review: TxReview}) {
  const {draft, lastPreExec, cost, gasPayment, findings} = review
  return (
    <DraftGasLine
      // Until it was estimated it would cost nothing, also when it has just been prepared anew.
      draft={draft?.gasLimit ? draft : undefined}
      setDraft={review.setDraft}
      isReady={review.explained !== undefined && !cost.isExplainingGas}
      chainId={tx.chain.id}
      account={tx.account}
      isHardware={findDeviceKind(tx.account.type) !== undefined}
      version={lastPreExec?.pre_exec_version}
      gas={cost.isCostUnknown ? {success: false} : (lastPreExec?.gas ?? {})}
      gasCalcMethod={cost.gasCalcMethod}
      gasPriceMedian={review.gasPriceMedian}
      engineResults={findings.judged?.flatMap(({engineResults}) => engineResults)}
      gasMethod={gasPayment.gasMethod}
      gasAccountCost={gasPayment.gasAccountCost}
      isGasCostLoading={gasPayment.isGasCostLoading}
      onChangeGasMethod={gasPayment.setGasMethod}
    />
  )
}
