import {skipToken, useQuery} from '@tanstack/react-query'
import {useState} from 'react'
import type {Account} from '@/core/accounts/Account'
import {findAccountByPriority} from '@/core/accounts/accountUtils'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {openapi} from '@/core/foundation/api/openapi'
import type {WithdrawChain, WithdrawTarget} from '@/core/foundation/api/records/gasAccount'
import {isSameAddress} from '@/core/foundation/format/address'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {useActiveLogin} from '../gasAccountSig'
import {useRefreshGasAccount} from '../useRefreshGasAccount'

/** An address of the wallet that the service pays out to. */
export type Recipient = WithdrawTarget & {account: Account}

/** The whole balance goes out, as far as the chain's limit lets it. The service takes its fee from that amount. */
export function payoutOf(balance: number, {withdraw_limit, withdraw_fee, l1_balance}: WithdrawChain) {
  const amount = Math.min(balance, withdraw_limit)
  if (amount < withdraw_fee) return {amount, error: 'noEnoughGas'} as const
  return {amount, error: amount > l1_balance ? 'noEnoughValueBalance' : undefined} as const
}

/** A withdrawal: to which address, on which chain. */
export function useWithdrawForm(balance: number) {
  const login = useActiveLogin()
  const refresh = useRefreshGasAccount()
  const targets = useWithdrawData()
  const [choice, setChoice] = useState<{address: string; chainId?: string}>()
  const chosen = targets.withdrawList.find(({recharge_addr}) => recharge_addr === choice?.address)
  // Whoever merely watches an address may not hold its key.
  const recipient = chosen ?? targets.withdrawList.find(target => !isWatched(target))
  const chain = chosen?.recharge_chain_list.find(({chain_id}) => chain_id === choice?.chainId)
  const payout = chain && payoutOf(balance, chain)

  const showWhatIsLeft = () => Promise.all([refresh(), targets.reload()])

  async function withdraw() {
    if (!login || !chosen || !chain || !payout || balance <= 0) return
    const request = openapi.withdrawGasAccount({
      sig: login.sig,
      account_id: login.accountId,
      amount: payout.amount,
      user_addr: chosen.recharge_addr,
      fee: chain.withdraw_fee,
      chain_id: chain.chain_id,
    })
    await request.then(requirePaidOut).catch(async error => {
      // Without a clear answer it may have been paid out: what is left must be known before the next one.
      await showWhatIsLeft()
      throw error
    })
  }

  return {
    ...targets,
    /** Names the withdrawals of this gas account. */
    key: `withdraw from ${login?.accountId}`,
    recipient,
    chooseRecipient: ({recharge_addr: address}: Recipient) =>
      setChoice(now => (now?.address === address ? now : {address})),
    chain,
    chooseChain: ({chain_id}: WithdrawChain) =>
      setChoice(recipient && {address: recipient.recharge_addr, chainId: chain_id}),
    payout,
    withdraw,
    showWhatIsLeft,
  }
}

function requirePaidOut(reply: {success?: boolean; msg?: string} | null) {
  if (!reply?.success) throw new Error(reply?.msg || 'page.gasAccount.withdrawFailed')
}

function isWatched({account}: Recipient): boolean {
  return account.type === KEYRING_TYPE.WatchAddressKeyring
}

/** The wallet's addresses that have funded the gas account, the highest limit first, and behind them those it only watches. */
function useWithdrawData() {
  const login = useActiveLogin()
  const {accounts} = useAccounts({disableAutoFetch: true})
  const {data, isFetching, isError, refetch} = useQuery({
    queryKey: ['gas-account-withdraw-list', login?.key],
    queryFn: login ? () => openapi.getWithdrawList({sig: login.sig, id: login.accountId}) : skipToken,
  })
  const withdrawList = (data ?? [])
    .flatMap((target): Recipient[] => {
      const account = findAccountByPriority(
        accounts.filter(({address}) => isSameAddress(address, target.recharge_addr)),
      )
      return account ? [{...target, account}] : []
    })
    .sort(
      (one, other) =>
        Number(isWatched(one)) - Number(isWatched(other)) || other.total_withdraw_limit - one.total_withdraw_limit,
    )
  return {withdrawList, loading: isFetching, hasFailed: isError && !isFetching, reload: refetch}
}
