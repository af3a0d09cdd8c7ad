/*
 * Draws the box of details that belongs to a main line. It first settles which details apply,
 * keeping one with a rule only if that rule has a finding and otherwise putting its substitutes in
 * its place. What remains is drawn either as a plain fact or as a finding with a text per level,
 * and both kinds draw their values through LineValue.
 */
import {useTranslation} from 'react-i18next'
import type {SecurityEngineResult} from '@/core/securityEngine/SecurityRule'
import {Text} from '@/ui/components/Text'
import {SecurityListItem, SecurityListItemTag} from '../SecurityListItem'
import {SubCol, SubRow, SubTable} from '../tables'
import {useCommonStyle} from '../useCommonStyle'
import type {Detail, Finding, Value} from '../views/Line'
import {LineValue} from './LineValue'

/**
 * Keyed by rule id, the same id that `rule` and `tag` of a detail refer to.
 */
export type FindingsById = ReadonlyMap<string, SecurityEngineResult>

/** The box under a line. It is left out when there is nothing to put in it. */
export function LineDetails({details, findings}: {details: Detail[]; findings: FindingsById}) {
  const {t} = useTranslation()
  // With a finding for r1 only, the list [r1, r2 with otherwise [f], g] becomes [r1, f, g]. A rule
  // without a finding or substitutes disappears. Substitutes are taken as they are and not checked
  // against the findings again.
  const shown = details.flatMap((detail): Detail[] =>
    'rule' in detail && !findings.has(detail.rule) ? (detail.otherwise ?? []) : [detail],
  )
  if (shown.length === 0) return null
  return (
    <SubTable>
      {shown.map(detail =>
        'rule' in detail ? (
          <FindingLine key={detail.rule} finding={detail} result={findings.get(detail.rule)} />
        ) : (
          <FactLine
            key={detail.title ?? 'continued'}
            title={detail.title && t(detail.title)}
            value={detail.value}
            result={detail.tag ? findings.get(detail.tag) : undefined}
          />
        ),
      )}
    </SubTable>
  )
}

/**
 * A fact without a title continues the one above it, so its column is nested and its text takes
 * the nested style.
 */
function FactLine({title, value, result}: {title?: string; value: Value; result?: SecurityEngineResult}) {
  const {subRowTitleText, subRowText, subRowNestedText} = useCommonStyle()
  return (
    <SubCol nested={!title}>
      <SubRow isTitle>
        <Text style={subRowTitleText}>{title}</Text>
      </SubRow>
      <SubRow>
        <LineValue value={value} style={title ? subRowText : subRowNestedText} />
        {result && <SecurityListItemTag id={result.id} engineResult={result} inSubTable />}
      </SubRow>
    </SubCol>
  )
}

/**
 * Hands over the result together with one drawn value per level. The text style depends on whether
 * the finding continues the line above.
 */
function FindingLine({finding, result}: {finding: Finding; result?: SecurityEngineResult}) {
  const {t} = useTranslation()
  const {subRowText, subRowNestedText} = useCommonStyle()
  const {rule, continuesLineAbove, tip} = finding
  const title = finding.title && t(finding.title)
  // A check that could not be made must at least say what it is about.
  if (result?.level === 'error') {
    // The finding's own title comes first, and the rule's description stands in when there is
    // none.
    return <FactLine title={title ?? t(result.valueDescription)} value={{type: 'unknown'}} result={result} />
  }

  // An absent value stays absent, so that level gets no text.
  const draw = (value?: Value) =>
    value && <LineValue value={value} style={continuesLineAbove ? subRowNestedText : subRowText} />
  return (
    <SecurityListItem
      id={rule}
      engineResult={result}
      title={title}
      noTitle={continuesLineAbove}
      tip={tip && t(tip)}
      safeText={draw(finding.safe)}
      warningText={draw(finding.warning)}
      dangerText={draw(finding.danger)}
      forbiddenText={draw(finding.forbidden)}
    />
  )
}
