import type {SecurityLevel} from '@/core/securityEngine/SecurityRule'
import type {TextKey} from '@/i18n'
import {glyphIcon, type IconComponent} from '@/ui/icons/glyphIcon'
import type {GlyphName} from '@/ui/icons/glyphs'

/** The level of a finding, or "proceed" once the person has chosen to ignore it. */
export type DisplayLevel = SecurityLevel | 'proceed'

/** They carry the level's meaning, so they are the same in both themes. */
export const LEVEL_COLORS: Record<DisplayLevel, {color: string; background: string; border: string; tint?: string}> = {
  safe: {color: '#27c193', background: '#dff6ef', border: 'rgba(39, 193, 147, 0.5)', tint: 'rgba(0, 192, 135, 0.06)'},
  warning: {
    color: '#ffb020',
    background: '#fff3de',
    border: 'rgba(255, 176, 32, 0.5)',
    tint: 'rgba(255, 176, 32, 0.06)',
  },
  danger: {color: '#ec5151', background: '#fce5e5', border: 'rgba(236, 81, 81, 0.5)', tint: 'rgba(236, 81, 81, 0.06)'},
  forbidden: {
    color: '#af160e',
    background: '#f3dcdb',
    border: 'rgba(175, 22, 14, 0.5)',
    tint: 'rgba(175, 22, 14, 0.06)',
  },
  proceed: {color: '#707280', background: '#eaeaec', border: 'rgba(112, 114, 128, 0.5)'},
  error: {color: '#b4bdcc', background: '#eaeaec', border: 'rgba(112, 114, 128, 0.5)'},
}

const levelIcon = (name: GlyphName, level: DisplayLevel) =>
  glyphIcon(name, {color: LEVEL_COLORS[level].color, size: 16, strokeWidth: 2.5})

/** Each level has a shape of its own, for people who do not tell the colours apart. "closed" is a rule that is off. */
export const SecurityEngineLevel: Record<DisplayLevel | 'closed', {icon: IconComponent; text: TextKey}> = {
  safe: {icon: levelIcon('shieldCheck', 'safe'), text: 'page.securityEngine.level.safe'},
  warning: {icon: levelIcon('circleExclamationPoint', 'warning'), text: 'page.securityEngine.level.warning'},
  danger: {icon: levelIcon('triangleExclamationPoint', 'danger'), text: 'page.securityEngine.level.danger'},
  forbidden: {icon: levelIcon('ban', 'forbidden'), text: 'page.securityEngine.level.forbidden'},
  error: {icon: levelIcon('circleQuestionMark', 'proceed'), text: 'page.securityEngine.level.error'},
  proceed: {icon: levelIcon('circleMinus', 'proceed'), text: 'page.securityEngine.level.proceed'},
  closed: {icon: levelIcon('shieldOff', 'proceed'), text: 'page.securityEngine.level.closed'},
}
