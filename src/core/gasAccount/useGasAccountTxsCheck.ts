import {keepPreviousData, useQuery} from '@tanstack/react-query'
import {useEffect} from 'react'
import type {KeyringAccount} from '@/core/accounts/Account'
import {openapi} from '@/core/foundation/api/openapi'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import {useActiveLogin} from './gasAccountSig'

/** Who pays for gas: the chain's own token, or the prepaid gas account. */
export type GasMethod = 'native' | 'gasAccount'

interface Options {
  isReady: boolean
  /** Each with its gas limit in `gas` and its price in `gasPrice`. */
  txs: readonly ApiTx[]
  /** False for accounts whose transactions the wallet does not push itself. */
  isSupportedAddr: boolean
  currentAccount: KeyringAccount
}

const SECOND_CHECK_MS = 300

/** Whether the gas account can pay for the transactions. */
export function useGasAccountTxsCheck({isReady, txs, isSupportedAddr, currentAccount}: Options) {
  const login = useActiveLogin()
  const gasAccountAddress = login?.accountId ?? currentAccount.address

  const {data, isPlaceholderData, isFetched, refetch} = useQuery({
    queryKey: ['gas-account-check', gasAccountAddress, login?.key, txs],
    queryFn: () => openapi.checkGasAccountTxs({sig: login?.sig ?? '', account_id: gasAccountAddress, tx_list: txs}),
    enabled: isReady,
    placeholderData: keepPreviousData,
  })

  const question = isReady && JSON.stringify([login?.key, txs])
  useEffect(() => {
    if (!question) return
    const timer = setTimeout(() => void refetch(), SECOND_CHECK_MS)
    return () => clearTimeout(timer)
  }, [question, refetch])

  const reply = (isReady && data) || undefined
  const isOffered = isSupportedAddr && reply !== undefined && !reply.chain_not_support
  const isCovered = isOffered && Boolean(reply.balance_is_enough)
  return {
    gasAccountCost: reply,
    // The reply for earlier transactions is shown until the new one comes, but nothing is signed on it.
    isReadyToPay: isCovered && Boolean(reply?.is_gas_account) && !isPlaceholderData,
    canGotoUseGasAccount: isCovered,
    canDepositUseGasAccount: isOffered && !isCovered,
    gasAccountCostFn: async () => (isReady ? (await refetch({throwOnError: true})).data : undefined),
    gasAccountAddress,
    sig: login?.sig,
    /** No check of these very transactions has ended yet. */
    isGasCostLoading: !isReady || !isFetched,
  }
}
