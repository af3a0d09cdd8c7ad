import {allowanceRules} from './actionRules/allowanceRules'
import {contractRules} from './actionRules/contractRules'
import {receiverRules} from './actionRules/receiverRules'
import {tradeRules} from './actionRules/tradeRules'
import {originRules} from './originRules'
import type {SecurityRule} from './SecurityRule'

/** Every built-in rule. */
export const defaultRules: readonly SecurityRule[] = [
  ...originRules,
  ...receiverRules,
  ...allowanceRules,
  ...tradeRules,
  ...contractRules,
]
