/*
 * Shows a security finding at each level, as a tag on a main line and as items in a sub table,
 * together with the drawer for its rule. The drawer's state comes from the approval security
 * engine, and ignoring or undoing a finding goes back to that engine. Made-up results stand in for
 * real rule checks, so no request is needed.
 */
import {useEffect} from 'react'
import {useApprovalSecurityEngine} from '@/core/actions/security/useApprovalSecurityEngine'
import type {SecurityEngineResult, SecurityLevel} from '@/core/securityEngine/SecurityRule'
import {RuleDrawer} from '@/features/actions/RuleDrawer'
import {SecurityListItem, SecurityListItemTag} from '@/features/actions/SecurityListItem'
import {SubTable} from '@/features/actions/tables'
import {BooleanValue} from '@/features/actions/values'
import {AppSwitch} from '@/ui/classic/AppSwitch'
import {useSwitch} from '@/ui/hooks/useSwitch'
import {Section} from '../Section'
import {ApprovalCard, Line} from './ApprovalCard'

/**
 * Only ID, level and the enabled flag vary. The pair is returned under the prop names of the
 * items, so that it can be spread into them, and the ID of the item and that of its result can't
 * drift apart.
 */
function finding(id: string, level: SecurityLevel, enable = true) {
  const engineResult: SecurityEngineResult = {
    id,
    level,
    enable,
    value: true,
    valueDescription: 'page.securityEngine.yes',
    valueDefine: {type: 'boolean'},
    threshold: {},
  }
  return {id, engineResult}
}

export function ApprovalFindings() {
  const {currentTx, init, processRule, unProcessRule, closeRuleDrawer} = useApprovalSecurityEngine()
  // Tests an item that is mounted before its result exists. While off, the spread of `false` adds
  // nothing and the item has only its ID; once on, it gets a result of level "danger".
  const lateFinding = useSwitch()
  // Runs after the first render, and again only if the engine hands out a new `init`.
  useEffect(() => init(), [init])

  // Wraps a change of a rule so that the drawer closes after it: `thenClose(processRule)` called
  // with "1016" processes that rule, then closes.
  const thenClose = (change: (id: string) => void) => (id: string) => {
    change(id)
    closeRuleDrawer()
  }

  // The item titled "No finding" has no result at all, unlike the switched off one, whose result
  // exists but is disabled. The drawer's handlers follow the spread, so they win over props of the
  // same name.
  return (
    <Section title="Approval findings">
      <ApprovalCard>
        <Line title="On a main line">
          <BooleanValue value />
          <SecurityListItemTag {...finding('1016', 'danger')} />
        </Line>
        <SubTable>
          <SecurityListItem {...finding('1133', 'safe')} title="My mark" safeText="Marked as trusted" />
          <SecurityListItem
            {...finding('1150', 'warning')}
            title="Trust value"
            tip="Spent through it"
            warningText="$0"
          />
          <SecurityListItem {...finding('1134', 'forbidden')} forbiddenText="Marked as blocked" />
          <SecurityListItem {...finding('1019', 'danger')} noTitle dangerText="Not on this chain" />
          <SecurityListItem {...finding('1024', 'error')} title="Deployed time" />
          <SecurityListItem {...finding('1022', 'danger', false)} title="Switched off" dangerText="EOA" />
          <SecurityListItem id="1018" title="No finding" defaultText="Yes" />
        </SubTable>
        <Line title="A finding that comes late">
          <AppSwitch aria-label="Late finding" value={lateFinding.on} onValueChange={lateFinding.turn} />
        </Line>
        <SubTable>
          <SecurityListItem id="1143" {...(lateFinding.on && finding('1143', 'danger'))} dangerText="Scam address" />
        </SubTable>
      </ApprovalCard>
      <RuleDrawer
        {...currentTx.ruleDrawer}
        onIgnore={thenClose(processRule)}
        onUndo={thenClose(unProcessRule)}
        onClose={closeRuleDrawer}
      />
    </Section>
  )
}
