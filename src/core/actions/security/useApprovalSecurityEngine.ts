import {atom, getDefaultStore, useAtomValue} from 'jotai'
import {notificationService} from '@/core/container'
import type {RuleValue, SecurityLevel, SecurityRule} from '@/core/securityEngine/SecurityRule'
import {readSecuritySettings, UNREAD_SETTINGS} from './securitySettings'

/** The finding that the rule drawer explains. */
export interface SelectedRule {
  ruleConfig: SecurityRule
  value?: RuleValue
  level?: SecurityLevel
  ignored: boolean
  /** The name under which it is ignored. The rule's id when left out. */
  ignoreAs?: string
}

interface ApprovalRuleState {
  /** The findings that the person chose to ignore, by `findingKey`. */
  processedRules: readonly string[]
  ruleDrawer: {selectRule: SelectedRule | null; visible: boolean}
}

const UNTOUCHED: ApprovalRuleState = {processedRules: [], ruleDrawer: {selectRule: null, visible: false}}

const settingsAtom = atom(UNREAD_SETTINGS)
const currentTxAtom = atom(UNTOUCHED)
const store = getDefaultStore()

function change(changesOf: (state: ApprovalRuleState) => Partial<ApprovalRuleState>) {
  store.set(currentTxAtom, state => ({...state, ...changesOf(state)}))
}

const operations = {
  /** Reads the rules and marks. They do not follow the service by themselves. */
  init: () => store.set(settingsAtom, readSecuritySettings()),
  processRule: (id: string) => change(({processedRules}) => ({processedRules: [...processedRules, id]})),
  unProcessRule: (id: string) =>
    change(({processedRules}) => ({processedRules: processedRules.filter(other => other !== id)})),
  processAllRules: (ids: readonly string[]) => change(() => ({processedRules: ids})),
  openRuleDrawer: (selectRule: SelectedRule) => change(() => ({ruleDrawer: {selectRule, visible: true}})),
  closeRuleDrawer: () => change(() => ({ruleDrawer: UNTOUCHED.ruleDrawer})),
  resetCurrentTx: () => store.set(currentTxAtom, UNTOUCHED),
}

// A risk is accepted for one request. However that request ends, the next one shows all of its own findings.
notificationService.on('resolve', operations.resetCurrentTx).on('cancel', operations.resetCurrentTx)

/** The rules, marks and ignored findings that all parts of the open approval share. */
export function useApprovalSecurityEngine() {
  const settings = useAtomValue(settingsAtom)
  const currentTx = useAtomValue(currentTxAtom)
  return {...settings, currentTx, ...operations}
}
