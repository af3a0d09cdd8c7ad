import {useState} from 'react'
import type {Account} from '@/core/accounts/Account'
import {useMyAccounts} from '@/core/accounts/list/useAccounts'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {findChainByServerID} from '@/core/foundation/chains/findChain'
import {isSameAddress} from '@/core/foundation/format/address'
import {wasShown} from '@/core/signing/submit/submitBatch'
import {useSubmitBatch} from '@/core/signing/submit/useSubmitBatch'
import {useActiveLogin} from '../gasAccountSig'
import {amountErrorOf, covers, PRESET_AMOUNTS, typedAmount} from './depositRules'
import {useReportDeposits} from './reportDeposits'
import {
  afterTopUpGasAccount,
  buildTopUpGasAccount,
  noteDeposit,
  requireDollarToken,
  type TopUp,
  topUpOf,
} from './topUpGasAccount'

export type DepositAmount = ReturnType<typeof useDepositAmount>

/** A deposit by token: how much, from which address, in which token. */
export function useDepositForm() {
  const amount = useDepositAmount()
  const {accounts} = useMyAccounts({disableAutoFetch: true})
  const [account, setAccount] = useState(() => richest(accounts))
  const [token, setToken] = useState<TokenItem>()
  if (token && amount.isValid && !covers(token, amount.dollars)) setToken(undefined)

  const accountId = useActiveLogin()?.accountId
  const isComplete = accountId && account && token && amount.isValid
  const topUp = isComplete ? topUpOf(token, {accountId, account, amount: amount.dollars}) : undefined

  function chooseAccount(next: Account) {
    if (!isSameAddress(next.address, account?.address)) setToken(undefined)
    setAccount(next)
  }
  return {amount, account, chooseAccount, token, setToken, canDeposit: Boolean(topUp), deposit: useDeposit(topUp)}
}

function useDepositAmount() {
  // Without a preset the typed amount counts.
  const [preset, setPreset] = useState<number | undefined>(PRESET_AMOUNTS[0])
  const [typed, setTyped] = useState('')
  const dollars = preset ?? Number(typed)
  const error = preset ? undefined : amountErrorOf(typed)
  return {
    preset,
    setPreset,
    customText: typed && `$${typed}`,
    setCustomText: (text: string) => setTyped(typedAmount(text)),
    dollars,
    error,
    isValid: dollars > 0 && !error,
  }
}

/**
 * Gives the function that has the transfer signed, sent and reported. That one tells whether it went out. Nothing is
 * asked of a person who has left meanwhile.
 */
function useDeposit(topUp: TopUp | undefined) {
  const reportDeposits = useReportDeposits()
  const {submit} = useSubmitBatch({
    account: topUp?.account,
    chain: topUp && findChainByServerID(topUp.chainServerId),
    ga: {category: 'GasAccount'},
    builtFrom: topUp,
    build: async input => [await buildTopUpGasAccount(input)],
    record: noteDeposit,
    shownOf: ({tokenId, amount}) => ({pays: {tokenId, amount}}),
    allowsDirect: false,
  })
  return async (visit: AbortSignal) => {
    if (topUp) await requireDollarToken(topUp)
    if (visit.aborted) return false
    const outcome = await submit()
    if (outcome.status === 'unbuilt' || (outcome.status === 'failed' && !wasShown(outcome))) throw outcome.error
    if (outcome.status !== 'sent' && outcome.status !== 'maybeSent') return false
    afterTopUpGasAccount(outcome.input, outcome.hash)
    void reportDeposits()
    return true
  }
}

function richest(accounts: readonly Account[]): Account | undefined {
  return [...accounts].sort((one, other) => (other.balance ?? 0) - (one.balance ?? 0))[0]
}
