import {type QueryFunctionContext, useQuery} from '@tanstack/react-query'
import {useId, useState} from 'react'
import {hashWithAmounts} from '@/core/foundation/query/queryClient'
import {sleep} from '@/core/foundation/sleep'
import {useRenewal} from '@/core/foundation/useRenewal'
import type {TradeRefresh} from './useTradeRefresh'

interface Listed {
  /** It is from an earlier run, and about to be replaced. */
  loading?: boolean
}

interface QuoteRun<Entry extends Listed, Facts> {
  /** Plain data: account, tokens and amount. With any change the quotes are gone. Absent while the form is incomplete. */
  subject: unknown
  /** Plain data, such as the slippage. A change asks again, and the list stays meanwhile. */
  terms: unknown
  refresh: TradeRefresh
  /** No run starts meanwhile. */
  isPaused?: boolean
  /** How long the form must have been left alone before a run starts. */
  quietMs(): number
  /** How long a choice lasts before everything is read again. */
  expiryMs: number
  keyOf(entry: Entry): string
  /** Shows each quote as it comes, and gives what else the run has found. A newer run aborts the signal. */
  ask(show: (entry: Entry) => void, signal: AbortSignal): Promise<Facts>
}

interface Answers<Entry, Facts> {
  entries: readonly Entry[]
  facts?: Facts
}

interface EndedRun<Entry, Facts> extends Answers<Entry, Facts> {
  subject: string | undefined
  /** The query's own record of them, which tells this run from the next. */
  answers?: Answers<Entry, Facts>
  /** The person's choice among its quotes. */
  picked?: Entry
}

/**
 * The quotes of a swap or bridge form. A run starts after a quiet period, its answers show as they come, and none ever
 * shows for another amount than it was asked for.
 */
export function useQuoteRun<Entry extends Listed, Facts>(run: QuoteRun<Entry, Facts>) {
  const {terms, refresh, isPaused = false, keyOf} = run
  const subject = run.subject === undefined ? undefined : hashWithAmounts([run.subject])
  const query = useQuery({
    queryKey: ['tradeQuotes', useId(), subject, terms, refresh.round],
    queryFn: context => collect(run, context),
    enabled: subject !== undefined && refresh.isFocused && !isPaused,
    // A run that was given up leaves what had come by then. Without facts, that is no answer for whoever returns to it.
    staleTime: ({state}) => (state.data && 'facts' in state.data ? Number.POSITIVE_INFINITY : 0),
    structuralSharing: false,
  })
  const isQuoting = subject !== undefined && (query.isPending || query.isFetching)

  const [kept, keep] = useState<EndedRun<Entry, Facts>>({subject, entries: []})
  let ended: EndedRun<Entry, Facts> = kept.subject === subject ? kept : {subject, entries: []}
  const arriving = replaceEntries(ended.entries.map(asLoading), query.data?.entries ?? [], keyOf)
  if (!isQuoting && ended.answers !== query.data) {
    // What this run has not replaced is no longer on offer.
    ended = {subject, answers: query.data, facts: query.data?.facts, entries: arriving.filter(({loading}) => !loading)}
  }
  if (ended !== kept) keep(ended)
  // Also without a quote, which keeps the balances fresh.
  useRenewal({subject: ended, maxAge: run.expiryMs, isHeld: isQuoting || !refresh.isLive, renew: refresh.again})

  return {
    /** For the sheet. During a run it holds both old and new quotes. */
    list: isQuoting ? arriving : ended.entries,
    /** Of the last run that has ended. They may be signed only while `isQuoting` is false. */
    entries: ended.entries,
    facts: ended.facts,
    /** A run for this very subject has ended. What it has found, or has not, stands until the next one ends. */
    hasEnded: ended.answers !== undefined,
    isQuoting,
    /** The run as a whole has failed. */
    error: query.error,
    /** Lasts until the next run ends. */
    picked: ended.picked,
    pick: (picked: Entry) => keep(held => ({...held, picked})),
  }
}

/** The quiet period is part of the run, not of its key: so the old quotes go with the keystroke. */
async function collect<Entry extends Listed, Facts>(
  {quietMs, keyOf, ask}: QuoteRun<Entry, Facts>,
  {signal, client, queryKey}: QueryFunctionContext,
): Promise<Answers<Entry, Facts>> {
  let entries: readonly Entry[] = []
  await sleep(quietMs(), signal)
  if (signal.aborted) return {entries}
  const facts = await ask(entry => {
    // The library drops a late result, but not what a run writes on its way.
    if (signal.aborted) return
    entries = replaceEntries(entries, [entry], keyOf)
    client.setQueryData(queryKey, {entries})
  }, signal)
  return {entries, facts}
}

/** Each takes the place of the entry with its key, or else the end of the list. */
function replaceEntries<Entry>(list: readonly Entry[], fresh: readonly Entry[], keyOf: (entry: Entry) => string) {
  return [...new Map([...list, ...fresh].map(entry => [keyOf(entry), entry])).values()]
}

function asLoading<Entry extends Listed>(entry: Entry): Entry {
  return {...entry, loading: true}
}
