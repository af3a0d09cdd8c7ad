import {keepPreviousData, skipToken, useQuery} from '@tanstack/react-query'
import type {KeyringAccount} from '@/core/accounts/Account'
import type {ApiTx, PreExecResult} from '@/core/foundation/api/records/transactions'
import {useGasAccountInfo} from '@/core/gasAccount/useGasAccountInfo'
import {type GasMethod, useGasAccountTxsCheck} from '@/core/gasAccount/useGasAccountTxsCheck'
import {canSign} from '@/core/keyring/accountKinds'
import {type GasPayer, type PayerWish, payerOf} from '../footer/payerOf'
import {checkBatchGasLess, checkGasLessStatus} from './freeGas'

/** One transaction of a full approval, or a batch of the app's own. */
type Priced = {tx: ApiTx; preExec: PreExecResult} | {txs: readonly ApiTx[]}

export interface PaymentOptions {
  /** Absent until the transaction is explained and its cost is known. */
  priced: Priced | undefined
  account: KeyringAccount
  isGasNotEnough: boolean
  wish: PayerWish
  choosePayer: (payer: GasPayer) => void
  isDirect?: boolean | undefined
}

/** Who pays for a transaction's gas: its sender, a sponsor or the gas account. */
export function useGasPayment({priced, account, isGasNotEnough, wish, choosePayer, isDirect = false}: PaymentOptions) {
  const isSupportedAddr = canSign(account)
  useGasAccountInfo()
  const txs = priced ? txsOf(priced) : []
  const {isReadyToPay, isGasCostLoading, ...gasAccount} = useGasAccountTxsCheck({
    isReady: priced !== undefined,
    txs,
    isSupportedAddr,
    currentAccount: account,
  })
  const {offer, isKnown, isAnswered} = useFreeGasOffer(priced, isSupportedAddr)
  const canUseGasLess = Boolean(offer?.canUseGasLess)
  const showGasLess = isKnown && (isGasNotEnough || offer?.gasLessConfig !== undefined)

  const offers = {
    isShort: isGasNotEnough,
    freeGas: !isKnown || (showGasLess && canUseGasLess),
    gasAccount: gasAccount.canGotoUseGasAccount,
    isDirect,
  }
  const isSettled = isAnswered && !isGasCostLoading
  // A form that shows one payer, and another a moment later, could be confirmed in between.
  const payer = wish.isFirm || isSettled ? payerOf(wish, offers) : undefined
  const gasMethod: GasMethod = payer === 'gasAccount' ? payer : 'native'

  return {
    ...gasAccount,
    isGasCostLoading,
    /** All who could pay have answered for the transaction as it is now. */
    isSettled,
    /** Absent until it is known who can. */
    payer,
    gasMethod,
    setGasMethod: (method: GasMethod) => method === gasMethod || choosePayer(method),
    onChangeGasAccount: () => choosePayer('gasAccount'),
    gasAccountCanPay: payer === 'gasAccount' && isReadyToPay,
    showGasLess,
    canUseGasLess,
    useGasLess: payer === 'freeGas',
    enableGasLess: () => choosePayer('freeGas'),
    gasLessConfig: offer?.gasLessConfig,
    /** The payer has not agreed yet to the transaction as it is now. */
    isAwaitingPayer: !payer || (payer === 'gasAccount' && isGasCostLoading) || (payer === 'freeGas' && !isAnswered),
  }
}

function txsOf(priced: Priced): readonly ApiTx[] {
  return 'txs' in priced ? priced.txs : [priced.tx]
}

function checkFreeGas(priced: Priced) {
  return 'txs' in priced ? checkBatchGasLess(priced.txs) : checkGasLessStatus(priced.tx, priced.preExec)
}

/** A check that fails is answered too: with no offer. The one for an earlier price stands until the new one comes. */
function useFreeGasOffer(priced: PaymentOptions['priced'], isEligible: boolean) {
  const {data, isPending, isPlaceholderData} = useQuery({
    queryKey: ['free-gas', priced && txsOf(priced), priced && 'preExec' in priced && priced.preExec.trace_id],
    queryFn: priced && isEligible ? () => checkFreeGas(priced) : skipToken,
    placeholderData: keepPreviousData,
  })
  const isKnown = priced !== undefined && !(isEligible && isPending)
  return {offer: isKnown ? data : undefined, isKnown, isAnswered: isKnown && !isPlaceholderData}
}
