import {useTranslation} from 'react-i18next'
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {type DisplayLevel, LEVEL_COLORS, SecurityEngineLevel} from './SecurityEngineLevel'

const Arrow = glyphIcon('chevronRight', {size: 8, strokeWidth: 4})
const SUB_TABLE_INSET = 12

export interface SecurityLevelTagProps {
  level: DisplayLevel
  /** Of the rule. One that is switched off shows that instead of its level's icon. */
  enable: boolean
  onClick?: () => void
  translucent?: boolean
  /** From the right edge of the view around it. */
  right?: number
  inSubTable?: boolean
  style?: StyleProp<ViewStyle>
}

/** The level of a finding, pinned beside the right edge of its row. */
export function SecurityLevelTag(props: SecurityLevelTagProps) {
  const {level, enable, onClick, translucent, right = -28, inSubTable, style} = props
  const {t} = useTranslation()
  const {icon: Icon, text} = SecurityEngineLevel[enable ? level : 'closed']
  const {color, background, border} = LEVEL_COLORS[level]
  return (
    <TouchableView
      aria-label={`${t('page.securityEngine.ruleDetailTitle')}: ${t(text)}`}
      // The reach must not cover the value beside the tag, nor the tag of the line above.
      hitSlop={{top: inSubTable ? 3 : 12, bottom: inSubTable ? 21 : 12, left: 2, right: 16}}
      onPress={onClick}
      style={[
        styles.tag,
        {right: inSubTable ? right - SUB_TABLE_INSET : right, backgroundColor: background, borderColor: border},
        translucent && styles.translucent,
        style,
      ]}
    >
      <Icon width={13} height={13} />
      <Arrow color={color} />
    </TouchableView>
  )
}

const styles = StyleSheet.create({
  tag: {
    position: 'absolute',
    top: '50%',
    marginTop: -10,
    width: 26,
    height: 20,
    paddingLeft: 2,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    borderWidth: StyleSheet.hairlineWidth,
  },
  translucent: {opacity: 0.7},
})
