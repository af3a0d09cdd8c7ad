import {useQuery} from '@tanstack/react-query'
import {useEffect, useState} from 'react'
import {useAccountInfo} from '@/core/accounts/list/useAccountInfo'
import {openapi} from '@/core/foundation/api/openapi'
import type {AddrDescription, Cex} from '@/core/foundation/api/records/addresses'
import {PacedQueue} from '@/core/foundation/PacedQueue'
import {useAddrDescription} from './useAddrDescription'

const TIME_LIMIT_MS = 2000

export const RiskType = {NEVER_SEND: 1, SCAM_ADDRESS: 2, CONTRACT_ADDRESS: 3, CEX_NO_DEPOSIT: 4} as const
export type RiskType = (typeof RiskType)[keyof typeof RiskType]

const transferLookUps = new PacedQueue({intervalCap: 5, interval: 1000, concurrency: 5})

/**
 * What speaks against sending to an address. `loading` ends after two seconds at the latest, but a description that
 * comes later still adds its risks. `cex` is the exchange whose deposit address the person says it is.
 */
export function useRisks(address: string, cex?: Cex) {
  const description = useAddrDescription(address)
  const neverSent = useNeverSent(address)
  const isAnswered = description.isFetchedAfterMount && !neverSent.isPending
  const isLate = useIsLate(isAnswered)
  const addrDesc = description.data ? withExchange(description.data, cex) : undefined
  const risks = addrDesc ? risksOf(addrDesc) : []

  return {
    risks: neverSent.data && isAnswered && !isLate ? [...risks, RiskType.NEVER_SEND] : risks,
    addressDesc: addrDesc,
    loading: !isAnswered && !isLate,
    /** Without the description, having no risks says little. */
    isDescribing: !addrDesc && description.isFetching,
    onRetry: description.isLoadingError ? () => void description.refetch() : undefined,
  }
}

function withExchange(description: AddrDescription, cex?: Cex): AddrDescription {
  return cex
    ? {...description, cex: {id: cex.id, name: cex.name, logo_url: cex.logo_url, is_deposit: true}}
    : description
}

function risksOf({is_danger, is_scam, cex, contract}: AddrDescription): RiskType[] {
  const deployments = Object.values(contract ?? {})
  const risks: RiskType[] = []
  if (is_danger || is_scam) risks.push(RiskType.SCAM_ADDRESS)
  if (cex?.id && !cex.is_deposit) risks.push(RiskType.CEX_NO_DEPOSIT)
  if (deployments.length && !deployments.some(({multisig}) => multisig)) risks.push(RiskType.CONTRACT_ADDRESS)
  return risks
}

function useIsLate(isAnswered: boolean): boolean {
  const [isLate, setIsLate] = useState(false)
  useEffect(() => {
    if (isAnswered) return
    const timer = setTimeout(() => setIsLate(true), TIME_LIMIT_MS)
    return () => clearTimeout(timer)
  }, [isAnswered])
  return isLate
}

function useNeverSent(address: string) {
  // As they were at the start: balances that come in change their order, and must not start the check anew.
  const [leading] = useState(useAccountInfo().top10Addresses)
  const senders = leading.filter(sender => sender !== address.toLowerCase())
  return useQuery({queryKey: ['neverSentTo', address, senders], queryFn: () => hasNoneSent(senders, address)})
}

/** True only if every sender is known, in time, never to have paid the address. */
function hasNoneSent(senders: readonly string[], to: string): Promise<boolean> {
  return new Promise(resolve => {
    let isOver = false
    const timer = setTimeout(() => end(false), TIME_LIMIT_MS)
    function end(answer: boolean) {
      isOver = true
      clearTimeout(timer)
      resolve(answer)
    }
    async function lookUp(from: string) {
      if (!isOver && (await openapi.hasTransferAllChain(from, to)).has_transfer) end(false)
    }
    Promise.all(senders.map(from => transferLookUps.add(() => lookUp(from)))).then(
      () => end(senders.length > 0),
      () => end(false),
    )
  })
}
