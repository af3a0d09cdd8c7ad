import {skipToken, useQuery} from '@tanstack/react-query'
import {useState} from 'react'
import type {KeyringAccount} from '@/core/accounts/Account'
import type {ApiTx, PreExecResult} from '@/core/foundation/api/records/transactions'
import {useGasAccountInfo} from '@/core/gasAccount/useGasAccountInfo'
import {useGasAccountTxsCheck} from '@/core/gasAccount/useGasAccountTxsCheck'
import {canSign} from '@/core/keyring/accountKinds'
import {checkBatchGasLess, checkGasLessStatus} from './freeGas'

/** One transaction of a full approval, or a batch of the app's own. */
type Priced = {tx: ApiTx; preExec: PreExecResult} | {txs: readonly ApiTx[]}

interface Options {
  /** Absent until the transaction is explained and its cost is known. */
  priced: Priced | undefined
  account: KeyringAccount
  isGasNotEnough: boolean
  /** The person took free gas for an earlier batch of the same payment. */
  tookFreeGas?: boolean | undefined
}

/** Who pays for a transaction's gas: its sender, a sponsor or the gas account. */
export function useGasPayment({priced, account, isGasNotEnough, tookFreeGas = false}: Options) {
  const isSupportedAddr = canSign(account)
  useGasAccountInfo()
  const gasAccount = useGasAccountTxsCheck({
    isReady: priced !== undefined,
    txs: priced ? txsOf(priced) : [],
    isSupportedAddr,
    currentAccount: account,
  })
  const {offer, isAnswered} = useFreeGasOffer(priced, isSupportedAddr)
  const [wantsFreeGas, setWantsFreeGas] = useState(tookFreeGas)
  const canUseGasLess = Boolean(offer?.canUseGasLess)
  const showGasLess = isAnswered && (isGasNotEnough || offer?.gasLessConfig !== undefined)

  return {
    ...gasAccount,
    onChangeGasAccount: () => gasAccount.setGasMethod('gasAccount'),
    showGasLess,
    canUseGasLess,
    useGasLess: showGasLess && canUseGasLess && wantsFreeGas,
    enableGasLess: () => setWantsFreeGas(true),
    gasLessConfig: offer?.gasLessConfig,
    isGasLessLoading: !isAnswered,
    /** The person took free gas, and the transaction has changed since. Signed now, it would be at their own cost. */
    isAwaitingFreeGas: wantsFreeGas && gasAccount.gasMethod === 'native' && !isAnswered,
  }
}

function txsOf(priced: Priced): readonly ApiTx[] {
  return 'txs' in priced ? priced.txs : [priced.tx]
}

function checkFreeGas(priced: Priced) {
  return 'txs' in priced ? checkBatchGasLess(priced.txs) : checkGasLessStatus(priced.tx, priced.preExec)
}

/** A check that fails is answered too: with no offer. */
function useFreeGasOffer(priced: Options['priced'], isEligible: boolean) {
  const {data: offer, isPending} = useQuery({
    queryKey: ['free-gas', priced && txsOf(priced), priced && 'preExec' in priced && priced.preExec.trace_id],
    queryFn: priced && isEligible ? () => checkFreeGas(priced) : skipToken,
  })
  return {offer, isAnswered: priced !== undefined && !(isEligible && isPending)}
}
