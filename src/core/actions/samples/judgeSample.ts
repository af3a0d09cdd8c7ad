/*
 * Applies changes to a copy of a harmless sample, explains the result and runs the built-in rules
 * on it. The samples are shared constants, so the copy has to come before the first change. User
 * lists start empty and are filled from the changes, and the question about a scam origin is
 * answered locally. The parsed action, its facts and the engine results are returned together.
 */
import {OpenApiService} from '@/core/foundation/api/OpenApiService'
import {defaultRules} from '@/core/securityEngine/defaultRules'
import {Engine} from '@/core/securityEngine/Engine'
import {EMPTY_USER_DATA} from '@/core/securityEngine/SecurityEngineService'
import type {SecurityEngineUserData} from '@/core/securityEngine/SecurityRule'
import type {ActionRequireData} from '../ActionRequireData'
import type {JudgedAction} from '../JudgedAction'
import {type ActionSample, explainSample} from './explainSample'
import {SAMPLE_ACTIONS, SAMPLE_TYPED_CALL} from './sampleActions'

export const SAMPLES = {...SAMPLE_ACTIONS, typedCall: SAMPLE_TYPED_CALL}
export type SampleKind = keyof typeof SAMPLES
/**
 * Object.keys is typed as plain strings, and the guard narrows them to the known kinds without a
 * cast.
 */
export const SAMPLE_KINDS = Object.keys(SAMPLES).filter((key): key is SampleKind => key in SAMPLES)

/** How a case differs from the harmless sample of its kind. */
export interface SampleChange {
  /**
   * Merged one level deep, so a nested token or list is replaced as a whole.
   */
  payload?: object
  facts?: ActionRequireData
  simulation?: ActionSample['simulation']
  /**
   * A list given here replaces the earlier list of the same name instead of adding to it.
   */
  marks?: Partial<SecurityEngineUserData>
  isPhishing?: boolean
  isGrant?: boolean
}

/** The sample of a kind with the changes made to it in their order, and what the built-in rules find in it. */
export async function judgeSample(kind: SampleKind, ...changes: SampleChange[]): Promise<JudgedAction> {
  // The JSON round trip copies nested objects too, so the assignments below cannot leak into the
  // next case. It drops keys whose value is undefined.
  const sample: ActionSample = JSON.parse(JSON.stringify(SAMPLES[kind]))
  const userData = {...EMPTY_USER_DATA}
  for (const {payload, facts, simulation, marks, isGrant} of changes) {
    // Described and unexplained actions have no data, and that of cancelTx is null, so their
    // changes land on the action itself. Object.assign ignores a change without a payload.
    Object.assign(sample.action.data ?? sample.action, payload)
    // A fact set to undefined overwrites the old one. This is how NOTHING_ANSWERED takes away the
    // token.
    Object.assign(sample.requireData, facts)
    Object.assign(userData, marks)
    // The last simulation given wins as a whole. A change with only received: [] also drops a
    // gasUsed from before.
    sample.simulation = simulation ?? sample.simulation
    sample.isGrant = isGrant ?? sample.isGrant
  }
  const {actionData, requireData, context} = await explainSample(sample)

  const openapi = new OpenApiService({store: {host: ''}, plugin: {onSignRequest: async () => {}}})
  // Replaced before the engine runs, so the rules get their answer from the changes. One change
  // with isPhishing is enough to make the origin a scam.
  openapi.getOriginIsScam = async () => ({is_scam: changes.some(({isPhishing}) => isPhishing)})
  const engineResults = await new Engine(defaultRules, openapi).run({...context, userData})
  return {actionData, requireData, engineResults}
}

/** The remote API answers none of the questions about the parties. */
export const NOTHING_ANSWERED: SampleChange = {
  facts: {
    token: undefined,
    tokens: [],
    hasTransfer: false,
    unanswered: [
      'description',
      'hasTransfer',
      'usedChains',
      'spoofing',
      'rank',
      'hasInteraction',
      'trustValue',
      'holding',
    ],
  },
}
