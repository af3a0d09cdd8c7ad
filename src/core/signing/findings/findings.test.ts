// @vitest-environment happy-dom
import {act, renderHook, waitFor} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import type {ExplainedAction} from '@/core/actions/makeExplainActions'
import {findingKey} from '@/core/actions/security/findingKey'
import {useApprovalSecurityEngine} from '@/core/actions/security/useApprovalSecurityEngine'
import {securityEngineService} from '@/core/container'
import type {SecurityEngineResult, SecurityLevel} from '@/core/securityEngine/SecurityRule'
import {useFindings} from './useFindings'
import {holdsText, holdsTransaction, holdsTypedData, whatHoldsSign} from './whatHoldsSign'

/**
 * The id falls back to the level, so a row can ignore a finding by the name of its level.
 */
const found = (level: SecurityLevel, id: string = level, enable = true) => ({id, level, enable}) as SecurityEngineResult
const [safe, warning, danger, forbidden] = [found('safe'), found('warning'), found('danger'), found('forbidden')]

// `held` follows the order text, typed data, transaction. An ignored ban shows the difference: a
// text is still held, as its rule looks at ignored bans too, while the other two look only at what
// is open. The rows with "1019", "1143" and "1038" hold a transaction alone, since a safe finding
// does not outweigh these ids there.
it.each([
  {name: 'an open warning', actions: [[warning]], held: [true, true, true]},
  {name: 'an ignored danger', actions: [[danger]], ignored: ['danger'], held: [false, false, false]},
  {name: 'a danger beside a safe finding', actions: [[danger, safe]], held: [false, false, false]},
  {name: 'a safe rule that is off', actions: [[danger, found('safe', '1', false)]], held: [true, true, true]},
  {name: 'a failed check of the site', actions: [[found('error', '1089')]], held: [false, false, false]},
  {name: 'a spender that could not be checked', actions: [[found('error', '1022')]], held: [true, true, true]},
  {name: 'an ignored ban', actions: [[forbidden]], ignored: ['forbidden'], held: [true, false, false]},
  {name: 'a lost payment to a known receiver', actions: [[found('danger', '1019'), safe]], held: [false, false, true]},
  {name: 'a look-alike on the whitelist', actions: [[found('danger', '1143'), safe]], held: [false, false, true]},
  {name: 'an NFT for a known exchange', actions: [[found('danger', '1038'), safe]], held: [false, false, true]},
  {name: 'a theft behind a safe action', actions: [[safe], [danger]], held: [true, true, true]},
])('$name holds a text, typed data, a transaction: $held', ({actions, ignored = [], held}) => {
  const verdicts = [holdsText, holdsTypedData, holdsTransaction].map(holds => whatHoldsSign(holds, actions, ignored))
  expect(verdicts.map(verdict => verdict.hasUnProcessSecurityResult)).toEqual(held)
})

// The first finding is ignored by its key, and the second action is then judged with that key.
// Another action index, or a danger in place of an error, has to give a new key and hold again.
// For "1118" the key has to be the same in both actions, so one answer covers the batch.
it.each([
  {name: 'the same rule in the next action', next: {...found('danger', '1022'), actionIndex: 1}, isHeld: true},
  {name: 'what a failed check finds later', first: found('error', '1022'), next: found('danger', '1022'), isHeld: true},
  {name: 'the gas of a batch', first: found('danger', '1118'), next: {...found('danger', '1118'), actionIndex: 1}},
])('after one finding was ignored, $name', ({first = found('danger', '1022'), next, isHeld = false}) => {
  const verdict = whatHoldsSign(holdsTransaction, [[first], [next]], [findingKey(first)])
  expect(verdict.hasUnProcessSecurityResult).toBe(isHeld)
})

it('waits for the newest run of the engine, and ignores the findings of all actions at once', async () => {
  // Holds the resolver of each engine call, so the test chooses when and in which order the runs
  // end.
  const runs: ((findings: SecurityEngineResult[]) => void)[] = []
  vi.spyOn(securityEngineService, 'execute').mockImplementation(() => new Promise(end => runs.push(end)))
  const action: ExplainedAction = {actionData: {}, requireData: null, context: {}}
  // Built outside the hook's callback on purpose: `useFindings` compares the array by identity,
  // and a new one at each render would start run after run.
  const actions = [action, action]
  const {result} = renderHook(() => ({...useFindings(actions, holdsTypedData), ...useApprovalSecurityEngine()}))
  // Hands the first finding to the first call, the second to the second, and an empty list to
  // calls beyond that.
  const end = (ends: typeof runs, ...findings: SecurityEngineResult[]) =>
    act(async () => ends.forEach((finish, index) => void finish(findings.slice(index, index + 1))))
  // Changes the person's data and reloads it, which starts a new run. The last two resolvers are
  // that run's, one for each action.
  function block(origin: string) {
    securityEngineService.addOriginBlacklist(origin)
    act(result.current.init)
    return runs.splice(0).slice(-2)
  }

  await end(runs.splice(0))
  await waitFor(() => expect(result.current.status).toBe('success'))
  const older = block('https://one.example')
  // The earlier result stays visible for both actions, but no longer counts as current.
  expect(result.current).toMatchObject({status: 'pending', judged: [{}, {}]})
  await end(block('https://two.example'), warning, danger)
  // The older run ends last and has to be dropped. Were it stored, its outdated `userData` would
  // put the status back to "pending".
  await end(older)
  expect(result.current).toMatchObject({status: 'success', risk: {securityLevel: 'danger'}})

  // The warning and the danger belong to different actions, so this passes only if the keys of
  // both are recorded.
  act(result.current.risk.onIgnoreAllRules)
  expect(result.current.risk.hasUnProcessSecurityResult).toBe(false)
})
