/*
 * Names the shared icons and makes each component once, at load. Made during a draw instead, it
 * would be a new component type each time, and React would mount it anew. The plain ones take
 * their colour from the caller.
 */
import {glyphIcon} from './glyphIcon'
import {makeThemeIconFromCC} from './themeIcons'

export const RcIconCloseCircleCC = glyphIcon('circleX')
export const RcIconEmptyCC = glyphIcon('inbox')
export const RcIconEyeCC = glyphIcon('eye')
export const RcIconEyeCloseCC = glyphIcon('eyeOff')
export const RcIconInfoCC = glyphIcon('info')
export const RcIconTickCC = glyphIcon('circleCheck')
/**
 * The same drawing as `RcIconCloseCircleCC`, but a component of its own, so either can change
 * alone.
 */
export const RcIconErrorCC = glyphIcon('circleX')
export const RcIconCopyCC = glyphIcon('copy')
export const RcIconPasteCC = glyphIcon('clipboardPaste')
export const RcIconSearchCC = glyphIcon('search')
export const RcIconCloseCC = glyphIcon('x')
/**
 * Heavier than the usual stroke of 2.
 */
export const RcIconCheckCC = glyphIcon('check', {strokeWidth: 3})
export const RcIconWarningCC = glyphIcon('triangleExclamationPoint')
export const RcIconWarningCircleCC = glyphIcon('circleExclamationPoint')
export const RcIconHasCheckbox = glyphIcon('squareCheck')
export const RcIconNoCheck = glyphIcon('square')

export const ICONS_COMMON_2024 = {RcPinCC: glyphIcon('pin')}

/**
 * Follows the theme, so a `color` passed to it does not count.
 */
export const RcIconMore = makeThemeIconFromCC(glyphIcon('ellipsis'), 'neutral-body')

/** Of rows that lead on to another screen. */
export const RcArrowRight = makeThemeIconFromCC(glyphIcon('chevronRight'), 'neutral-title-1')
