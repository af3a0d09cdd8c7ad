import {queryOptions, skipToken, useQuery, useQueryClient} from '@tanstack/react-query'
import {type Parties, readRecipientGas} from './transferGas'

/** A form can stay open for hours, and a rollup's need for gas moves. */
const KEPT_MS = 5 * 60_000

/** Asks about the recipient of a coin while the amount is typed. Gives what a transfer is then built with. */
export function useRecipientGas(parties: Parties | undefined) {
  const client = useQueryClient()
  useQuery(parties ? questionAbout(parties) : {queryKey: ['recipientGas'], queryFn: skipToken})
  return (parties: Parties) => client.fetchQuery(questionAbout(parties))
}

function questionAbout(parties: Parties) {
  return queryOptions({
    queryKey: ['recipientGas', parties.account.address, parties.chain.id, parties.to],
    queryFn: () => readRecipientGas(parties),
    staleTime: ({state}) => (state.data?.kind === 'unknown' ? 0 : KEPT_MS),
  })
}
