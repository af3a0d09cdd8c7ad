import {useQuery} from '@tanstack/react-query'
import {useStore} from 'jotai'
import {useState} from 'react'
import {useMyAccounts} from '@/core/accounts/list/useAccounts'
import {preferenceService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import type {Chain} from '@/core/foundation/chains/Chain'
import {isSameAddress, isValidHexAddress} from '@/core/foundation/format/address'
import {useRecentSendPendingTx} from '@/core/history/sent/useRecentSendPendingTx'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {getInitDescWithCexLocalCache} from '@/core/recipients/exchanges'
import {useAddrDescription} from '@/core/recipients/useAddrDescription'
import {sendScreenParamsAtom} from '@/core/recipients/useSendRoutes'
import {wasShown} from '@/core/signing/submit/submitBatch'
import {useSubmitBatch} from '@/core/signing/submit/useSubmitBatch'
import {useIsAnyBlocked} from '@/core/signing/transaction/useBlockedParty'
import {buildSendTokenTx, recordSend, type TokenTransfer} from './tokenTransfer'
import {useRecipientGas} from './useRecipientGas'
import {useReserveChoice} from './useReserveChoice'
import {useSendAmount} from './useSendAmount'
import {type Sending, useTokenToSend} from './useTokenToSend'

export type SendTokenForm = ReturnType<typeof useSendTokenForm>

/** The form that sends a token. Sender and recipient stay the same for as long as it is mounted. */
export function useSendTokenForm(sending: Sending) {
  const {account, isFocused} = sending
  // The encoding of a call refuses letters in another case than the checksum's.
  const to = sending.to.toLowerCase()
  const chosen = useTokenToSend(sending)
  const {chain, token, record} = chosen
  const parties = chain && {account, chain, to}
  const entered = useSendAmount({parties, tokenId: token?.id, record, isFocused})
  const {amount, reserve} = entered
  const coin = record && chain && record.id === chain.nativeTokenAddress ? record : undefined
  // Its sheet would open over the screen to which the person has gone.
  const reserveChoice = useReserveChoice(isFocused ? parties : undefined, coin, entered.setMax)
  const isBlocked = useIsAnyBlocked(to ? [to] : [])
  const {addrDesc: given} = sending.route
  const described = useAddrDescription(given ? undefined : sending.to)
  const addrDesc = given ?? described.data
  const isOwn = useMyAccounts({disableAutoFetch: true}).accounts.some(({address}) => isSameAddress(address, to))
  // A thief's address that begins and ends like one that was paid before passes for that at a glance.
  const imitation = useQuery({
    queryKey: ['imitatesRecipient', account.address, to, isOwn],
    queryFn: () => (isOwn ? {is_spoofing: false} : openapi.checkSpoofing({from: account.address, to})),
  })
  const isChecked = (given || described.isFetched) && imitation.isFetched && !chosen.awaitsDecimals
  const readRecipient = useRecipientGas(coin && parties)
  const replaced = useReplacedSafeTx(sending, chain)
  const pending = useRecentSendPendingTx()

  const isEntered = entered.isNumber && !entered.isInsufficient && !entered.isEstimatingGas
  const isReady = isValidHexAddress(to) && !isBlocked && isEntered
  const {nonce} = replaced
  const transfer: TokenTransfer | undefined =
    isReady && chain && record
      ? {chain, to, tokenId: record.id, decimals: record.decimals, amount, reserve, nonce}
      : undefined
  const batch = useSubmitBatch({
    account,
    chain,
    isFocused,
    ga: {category: 'Send', source: 'sendToken', toAddress: sending.to, trigger: 'sendToken'},
    builtFrom: transfer,
    build: async input => [await buildSendTokenTx(account, input, readRecipient)],
    shownOf: ({tokenId, amount}) => ({pays: {tokenId, amount}}),
    needsReview: () => !addrDesc || imitation.data?.is_spoofing !== false,
    record: (input, hash) => record && recordSend(input, {from: account.address, token: record, hash}),
  })

  function setAmount(typed: string) {
    chosen.keepLoaded()
    reserveChoice.withdraw()
    entered.setAmount(typed)
  }

  /** A Safe keeps nothing back: the owner who executes its transaction pays the gas. */
  function handleClickMaxButton() {
    chosen.keepLoaded()
    if (coin && account.type !== KEYRING_TYPE.GnosisKeyring) reserveChoice.ask()
    else entered.setMax()
  }

  /** Fails only with what no sheet has shown. */
  async function submit() {
    if (!record) return
    reserveChoice.withdraw()
    preferenceService.setLastTimeSendToken(account.address, record)
    const outcome = await batch.submit()
    if (outcome.status === 'unbuilt' || (outcome.status === 'failed' && !wasShown(outcome))) throw outcome.error
    if (outcome.status !== 'sent' && outcome.status !== 'maybeSent') return

    // First, so that nothing below can leave the form ready to pay again.
    entered.clearAmount()
    if (outcome.input.nonce !== undefined) replaced.forget()
    chosen.reload()
  }

  return {
    ...chosen,
    ...entered,
    account,
    reserveChoice,
    setAmount,
    handleClickMaxButton,
    /** For a dialog, which lies over every screen. */
    isBlocked: isBlocked && isFocused,
    canSubmit: transfer !== undefined,
    /** The person's own tag stands in for an answer. It cannot tell of a scam, so it does not count as a check. */
    addrDesc: addrDesc ?? getInitDescWithCexLocalCache(sending.to),
    // A warning about the recipient must not come after the press. A check that has failed once keeps nobody waiting.
    batch: {...batch, key: isChecked ? batch.key : undefined},
    pending,
    submit,
  }
}

/** The place in a Safe's queue that the route names. One send takes it; a second would replace the first. */
function useReplacedSafeTx({account, route: {safeInfo}}: Sending, chain: Chain | undefined) {
  const store = useStore()
  const [isTaken, setIsTaken] = useState(false)
  const isOfSender = isSameAddress(safeInfo?.address, account.address)
  const applies = safeInfo && isOfSender && safeInfo.chainId === chain?.id && !isTaken
  return {
    nonce: applies ? safeInfo.nonce : undefined,
    forget() {
      setIsTaken(true)
      // Another send may have begun since.
      store.set(sendScreenParamsAtom, now => (now.safeInfo === safeInfo ? {...now, safeInfo: undefined} : now))
    },
  }
}
