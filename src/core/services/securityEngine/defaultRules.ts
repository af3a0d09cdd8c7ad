import {originRules} from './originRules'
import type {SecurityRule} from './SecurityRule'

/** Every built-in rule. */
export const defaultRules: readonly SecurityRule[] = [...originRules]
