/*
 * Runs two queries in a row: the facts about the site, then the engine's findings on those facts.
 * A new `round` is part of both keys and repeats both, while a changed mark repeats only the
 * judging. The review succeeds once both have an answer, so the screen never gets facts without
 * findings.
 */
import {skipToken, useQuery} from '@tanstack/react-query'
import {useState} from 'react'
import {type MarkName, originMarkOf, storeOriginMark} from '@/core/actions/security/trustMarks'
import {useSecurityEngine} from '@/core/actions/security/useSecurityEngine'
import {useRecovery} from '@/core/foundation/connectivity/useRecovery'
import type {SecurityEngineResult} from '@/core/securityEngine/SecurityRule'
import {useOwnApproval} from '../approval/useApproval'
import {lookUpSite, type SiteFacts, standingOf} from './lookUpSite'

type SiteReview = {status: 'pending' | 'error'} | {status: 'success'; site: SiteFacts; findings: SecurityEngineResult[]}

/**
 * Looks a site up and has the security engine judge it, again after each change of the person's own mark. What could
 * not be read is asked for again once the server answers.
 */
export function useSiteReview(origin: string) {
  const {id} = useOwnApproval()
  const [markChanges, setMarkChanges] = useState(0)
  const [round, setRound] = useState(0)
  const {rules, userData, executeEngine} = useSecurityEngine(markChanges)

  const {data: site, isError} = useQuery({
    queryKey: ['siteFacts', id, origin, round],
    queryFn: () => lookUpSite(origin),
  })
  // Undefined until the site is looked up, which keeps the engine's query idle through
  // `skipToken`.
  const facts = site && {url: origin, ...standingOf(site)}
  const engine = useQuery({
    queryKey: ['siteFindings', id, facts, markChanges, round],
    queryFn: facts ? () => executeEngine({origin: facts}) : skipToken,
  })
  // An empty `collectList` is an answer, as an empty array is truthy. Only an absent one asks for
  // another round.
  const lacksAnswers =
    (site && !(site.popularLevel && site.collectList)) || engine.data?.some(({level}) => level === 'error')
  useRecovery(Boolean(lacksAnswers), () => setRound(round + 1))

  function setMark(mark: MarkName) {
    // The mark is stored before the count goes up, as the new count is what sets off the next
    // judging.
    storeOriginMark(mark, origin)
    setMarkChanges(count => count + 1)
  }

  const review: SiteReview =
    site && engine.isSuccess
      ? {status: 'success', site, findings: engine.data}
      : {status: isError || engine.isError ? 'error' : 'pending'}
  return {review, rules, mark: originMarkOf(userData, origin), setMark}
}
