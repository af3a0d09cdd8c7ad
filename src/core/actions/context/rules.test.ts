/*
 * Runs sample actions through the default rules: each case must trip exactly its own rule when
 * changed one way and leave it silent when changed the other, while unchanged samples trip
 * nothing.
 */
import {expect, it} from 'vitest'
import {defaultRules} from '@/core/securityEngine/defaultRules'
import {judgeSample, SAMPLE_KINDS, type SampleChange, type SampleKind} from '../samples/judgeSample'
import {RULE_CASES} from '../samples/ruleCases'

async function levelsOf(kind: SampleKind, change: SampleChange = {}) {
  const {engineResults} = await judgeSample(kind, change)
  return Object.fromEntries(engineResults.map(({id, level}) => [id, level]))
}

it.each(RULE_CASES)('rule $id of $kind gives $level', async ({kind, id, level, trips, spares}) => {
  expect(await levelsOf(kind, trips)).toEqual({[id]: level})
  expect(await levelsOf(kind, spares)).not.toHaveProperty(id)
})

it('has a case for every rule, and every id only once', () => {
  // Rules that need an origin are left out, so they need no case. Comparing with a set catches
  // repeated rule ids.
  const ids = defaultRules.filter(({requires}) => !requires.includes('origin')).map(({id}) => id)
  expect(ids.sort()).toEqual([...new Set(RULE_CASES.map(({id}) => id))].sort())
})

it('finds nothing in everyday actions', async () => {
  for (const kind of SAMPLE_KINDS) {
    expect(await levelsOf(kind), kind).toEqual({})
  }
})
