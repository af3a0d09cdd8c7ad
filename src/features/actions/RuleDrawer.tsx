/*
 * Shows one security finding in a sheet, with a button to ignore it or to take that back. The rule
 * and its ignored state come from the screen. The drawer keeps only a copy of the last rule shown,
 * to have something to draw while it closes. A check that failed gets a plain card without a
 * button, and other findings go to `Finding`. A press runs through `toggle` to `onIgnore` or
 * `onUndo`, and the new state returns as a changed `selectRule`.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {SelectedRule} from '@/core/actions/security/useApprovalSecurityEngine'
import type {RiskLevel} from '@/core/securityEngine/SecurityRule'
import {Button} from '@/ui/classic/Button'
import {Text} from '@/ui/components/Text'
import {ControlledSheet} from '@/ui/sheets/ControlledSheet'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {InfoTip} from './InfoTip'
import {LEVEL_COLORS, SecurityEngineLevel} from './SecurityEngineLevel'

interface RuleDrawerProps {
  visible: boolean
  selectRule: SelectedRule | null
  /** Neither closes the drawer: the screen does. */
  onIgnore: (id: string) => void
  onUndo: (id: string) => void
  onClose: () => void
}

/** Explains one finding, and lets the person go on in spite of it. */
export function RuleDrawer({visible, selectRule, onIgnore, onUndo, onClose}: RuleDrawerProps) {
  const {t} = useTranslation()
  // Screens drop the rule when they close the drawer. Were it to shrink then, it would jump on its way out.
  const [shown, setShown] = useState(selectRule)
  // Setting state during the render makes React render again before it draws, so the old rule is
  // not seen first. The comparison ends this after one round. When the screen closes the drawer
  // and passes null, `visible` is false and the copy keeps the old rule.
  if (visible && shown !== selectRule) setShown(selectRule)

  function toggle({ruleConfig, ignored, ignoreAs}: SelectedRule) {
    // The finding is still drawn while the drawer closes, and a press on it then must not change
    // anything.
    if (!visible) return
    // Where `ignoreAs` is set it replaces the rule's own id. Both callbacks get the same id, so
    // taking back meets what was ignored.
    const id = ignoreAs ?? ruleConfig.id
    if (ignored) onUndo(id)
    else onIgnore(id)
  }

  // `level` is passed again after the spread because the check for `error` narrows `shown.level`
  // but not the spread object, and `Finding` does not accept that level.
  return (
    <ControlledSheet visible={visible} onClose={() => onClose()} title={t('page.securityEngine.ruleDetailTitle')}>
      {shown?.level === 'error' ? (
        <FailedCheck />
      ) : (
        shown && <Finding {...shown} level={shown.level} onToggle={() => toggle(shown)} />
      )}
    </ControlledSheet>
  )
}

function FailedCheck() {
  const {t} = useTranslation()
  const {styles, colors} = useThemeStyles(getStyles)
  const Icon = SecurityEngineLevel.error.icon
  return (
    <View style={styles.card}>
      <Icon width={40} height={40} color={colors['neutral-foot']} />
      <Text style={styles.description}>{t('page.securityEngine.unknownResult')}</Text>
    </View>
  )
}

interface FindingProps extends SelectedRule {
  level?: RiskLevel
  onToggle: () => void
}

function Finding({ruleConfig, level, ignored, onToggle}: FindingProps) {
  const {t} = useTranslation()
  const {styles, colors} = useThemeStyles(getStyles)
  // A finding that is ignored, or has no level, takes the look of `proceed`: its icon, its button
  // colour and a grey text. An ignored one still names its own level in words.
  const state = ignored || !level ? 'proceed' : level
  const {color, tint} = LEVEL_COLORS[state]
  const Icon = SecurityEngineLevel[state].icon
  const levelColor = state === 'proceed' ? colors['neutral-foot'] : color
  // The text written for this level goes first. Where there is none, or it is empty, the rule's
  // general description stands in.
  const description = (level && ruleConfig.descriptions?.[level]) || ruleConfig.valueDescription

  // A safe finding has nothing to ignore and gets no button, while one without a level does. The
  // button stays after a press, so an ignored finding can be restored from the same place.
  return (
    <>
      <View style={[styles.card, tint ? {backgroundColor: tint} : null]}>
        <View style={styles.line}>
          <Icon width={22} height={22} color={levelColor} />
          {level && <Text style={[styles.level, {color: levelColor}]}>{t(SecurityEngineLevel[level].text)}</Text>}
        </View>
        <View style={styles.line}>
          <Text style={styles.description}>{t(description)}</Text>
          {ruleConfig.valueTooltip ? <InfoTip tip={ruleConfig.valueTooltip} /> : null}
        </View>
      </View>
      {level !== 'safe' && (
        <View style={styles.footer}>
          <Button
            title={t(ignored ? 'page.securityEngine.riskProcessed' : 'page.securityEngine.ignoreAlert')}
            buttonStyle={{backgroundColor: color}}
            onPress={onToggle}
          />
        </View>
      )}
    </>
  )
}

/**
 * `description` may shrink, so a long text wraps and leaves room for the tip's icon beside it.
 */
const getStyles = createGetStyles(colors => ({
  card: {
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 20,
    paddingHorizontal: 16,
    paddingVertical: 24,
    borderRadius: 8,
    backgroundColor: colors['neutral-card-2'],
  },
  line: {flexDirection: 'row', alignItems: 'center', maxWidth: '100%'},
  level: {...roundedFont(20, '700', 24), marginLeft: 6},
  description: {...roundedFont(16, '500', 22), flexShrink: 1, textAlign: 'center', color: colors['neutral-title-1']},
  footer: {
    marginTop: 24,
    paddingTop: 20,
    paddingHorizontal: 20,
    borderTopWidth: 0.5,
    borderTopColor: colors['neutral-line'],
  },
}))
