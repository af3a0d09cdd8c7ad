/*
 * Draws one row with a description, a value and, if there is a result, a tag for its level. The
 * tag depends on more than the row's own result: ignoring it replaces the level, and findings
 * elsewhere on the site can fade it.
 */
import type {PropsWithChildren} from 'react'
import {StyleSheet, View} from 'react-native'
import type {SecurityEngineResult} from '@/core/securityEngine/SecurityRule'
import {SecurityLevelTag} from '@/features/actions/SecurityLevelTag'
import {useCommonStyle} from '@/features/actions/useCommonStyle'
import {Text} from '@/ui/components/Text'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {getConnectStyles} from './connectStyles'

interface RuleResultProps extends PropsWithChildren {
  desc: string
  result: SecurityEngineResult | undefined
  ignored: boolean
  /** Among the enabled findings of the whole site. */
  hasSafe: boolean
  hasForbidden: boolean
  onSelect: (result: SecurityEngineResult) => void
}

/** One thing that was checked about a site: what it is, what was found, and how that is rated. */
export function RuleResult({desc, result, ignored, hasSafe, hasForbidden, onSelect, children}: RuleResultProps) {
  const {styles} = useTheme2024({getStyle: getConnectStyles})
  const {rowTitleText} = useCommonStyle()
  // An ignored or disabled result shows as 'proceed' instead of its own level, and is never faded.
  const isSetAside = ignored || !result?.enable
  // A safe result fades once anything is forbidden. A warning or danger fades beside a safe
  // result, unless something is forbidden too. Forbidden and error results keep full strength.
  const isOutweighed =
    result?.level === 'safe'
      ? hasForbidden
      : (result?.level === 'warning' || result?.level === 'danger') && hasSafe && !hasForbidden
  return (
    <View role="group" aria-label={desc} style={styles.rule}>
      <Text style={[rowTitleText, cells.desc]}>{desc}</Text>
      <View style={cells.value}>{children}</View>
      {result && (
        <SecurityLevelTag
          level={isSetAside ? 'proceed' : result.level}
          enable={result.enable}
          translucent={!isSetAside && isOutweighed}
          right={-12}
          onClick={() => onSelect(result)}
        />
      )}
    </View>
  )
}

const cells = StyleSheet.create({
  desc: {maxWidth: '65%'},
  value: {flex: 1, alignItems: 'flex-end'},
})
