import type {ReactNode} from 'react'
import {StyleSheet} from 'react-native'
import {findingKey} from '@/core/actions/security/findingKey'
import {useApprovalSecurityEngine} from '@/core/actions/security/useApprovalSecurityEngine'
import type {SecurityEngineResult} from '@/core/securityEngine/SecurityRule'
import {Text} from '@/ui/components/Text'
import {SecurityLevelTag, type SecurityLevelTagProps} from './SecurityLevelTag'
import {SubCol, SubRow} from './tables'
import {useCommonStyle} from './useCommonStyle'

interface FindingProps {
  /** Of the rule. */
  id: string
  engineResult?: SecurityEngineResult | null
}

interface SecurityListItemProps extends FindingProps {
  safeText?: ReactNode
  warningText?: ReactNode
  dangerText?: ReactNode
  forbiddenText?: ReactNode
  /** Said when there is no finding. Without it the line is then left out. */
  defaultText?: string
  /** The name of the level when left out. */
  title?: string
  noTitle?: boolean
  tip?: string
}

/** The line of a sub-table that says what one rule found. */
export function SecurityListItem(props: SecurityListItemProps) {
  const {id, engineResult, defaultText, noTitle, tip} = props
  const commonStyle = useCommonStyle()
  if (!engineResult && !defaultText) return null

  const level = engineResult?.level
  const title = noTitle ? '' : props.title || capitalised(level ?? '')
  const text = level ? level !== 'error' && props[`${level}Text`] : defaultText
  return (
    <SubCol nested={!title}>
      <SubRow isTitle tip={tip}>
        <Text style={[commonStyle.subRowTitleText, styles.title]}>{title}</Text>
      </SubRow>
      <SubRow style={styles.cell}>
        {typeof text === 'string' ? (
          <Text style={[title ? commonStyle.subRowText : commonStyle.subRowNestedText, styles.value]}>{text}</Text>
        ) : (
          text
        )}
        <SecurityListItemTag id={id} engineResult={engineResult} inSubTable />
      </SubRow>
    </SubCol>
  )
}

function capitalised(word: string): string {
  return word.charAt(0).toUpperCase() + word.slice(1)
}

type SecurityListItemTagProps = FindingProps & Pick<SecurityLevelTagProps, 'inSubTable' | 'right' | 'style'>

/** The tag of a finding of the open approval. It opens the rule drawer, and turns grey once the finding is ignored. */
export function SecurityListItemTag({id, engineResult, ...place}: SecurityListItemTagProps) {
  const {rules, currentTx, openRuleDrawer} = useApprovalSecurityEngine()
  if (!engineResult) return null

  const {enable, level, value} = engineResult
  const ignoreAs = findingKey({...engineResult, id})
  const ignored = currentTx.processedRules.includes(ignoreAs)

  function explain() {
    const ruleConfig = rules.find(rule => rule.id === id)
    if (ruleConfig) openRuleDrawer({ruleConfig, value, level, ignored, ignoreAs})
  }

  return <SecurityLevelTag {...place} enable={enable} level={ignored ? 'proceed' : level} onClick={explain} />
}

const styles = StyleSheet.create({
  title: {flexShrink: 1},
  // A tag takes no room, and a sub-table that holds nothing else must not count as empty.
  cell: {minHeight: 17},
  value: {textAlign: 'right'},
})
