import type {OpenApiService} from '@/core/foundation/api/OpenApiService'
import type {PopularLevel} from '@/core/foundation/api/records/dapps'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import type {TextKey} from '@/i18n'
import type {ActionFacts} from './actionRules/ActionFacts'

export const Level = {
  SAFE: 'safe',
  WARNING: 'warning',
  DANGER: 'danger',
  FORBIDDEN: 'forbidden',
  /** The rule could not measure. */
  ERROR: 'error',
} as const

export type RiskLevel = 'safe' | 'warning' | 'danger' | 'forbidden'
export type SecurityLevel = RiskLevel | 'error'

export interface ContractEntry {
  /** In lower case. */
  address: string
  chainId: ChainServerId
}

/** What a person trusts and blocks. Origins and addresses are in lower case. */
export interface SecurityEngineUserData {
  originBlacklist: string[]
  originWhitelist: string[]
  contractBlacklist: ContractEntry[]
  contractWhitelist: ContractEntry[]
  addressBlacklist: string[]
  addressWhitelist: string[]
}

/** The facts that are judged. Each key belongs to one kind of request; rules name the keys that they need. */
export interface SecurityFacts extends Partial<ActionFacts> {
  /** A site that asks to connect. */
  origin?: {
    url: string
    /** How many collections of sites list it. */
    communityCount: number
    popularLevel: PopularLevel
  }
}

export type SecurityContext = SecurityFacts & {userData: SecurityEngineUserData}

export type RuleValue = boolean | number | string | null

/** Every range names both ends; null is an open end. */
export interface ValueRange {
  min: number | null
  max: number | null
  minIncluded?: boolean
  maxIncluded?: boolean
}

/** What a value must be for a level. Which form it takes depends on the type of the value. */
export type RuleThreshold = Partial<Record<RiskLevel, boolean | readonly string[] | ValueRange>>

/** One thing that the engine measures, and what it makes of the value. */
export interface SecurityRule {
  /** Four digits. Screens find results by it. */
  id: string
  enable: boolean
  /** The rule runs when the facts hold one of these. */
  requires: readonly (keyof SecurityFacts)[]
  /** Null: there is nothing to say. May fail. */
  getValue(context: SecurityContext, openapi: OpenApiService): RuleValue | Promise<RuleValue>
  valueDefine: {type: 'boolean' | 'enum' | 'int' | 'float' | 'percent'}
  defaultThreshold: RuleThreshold
  /** What the person set instead. */
  customThreshold?: RuleThreshold
  valueDescription: TextKey
  valueTooltip?: string
  descriptions?: Partial<Record<RiskLevel, TextKey>>
}

/** What a person set for one rule. */
export type RuleConfig = Pick<SecurityRule, 'id' | 'enable' | 'customThreshold'>

export interface SecurityEngineResult extends Pick<SecurityRule, 'id' | 'enable' | 'valueDescription' | 'valueDefine'> {
  level: SecurityLevel
  value: RuleValue
  threshold: RuleThreshold
  /** Which of a request's actions it is about, counted from 0. */
  actionIndex?: number
}
