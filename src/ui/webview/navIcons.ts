import {glyphIcon} from '../icons/glyphIcon'
import type {GlyphName} from '../icons/glyphs'
import {makeThemeIconFromCC} from '../icons/themeIcons'

const navIcon = (name: GlyphName) => makeThemeIconFromCC(glyphIcon(name), 'neutral-foot')

export const RcIconNavBack = navIcon('arrowLeft')
export const RcIconNavForward = navIcon('arrowRight')
export const RcIconNavReload = navIcon('rotateCw')
export const RcIconNavHome = navIcon('house')
export const RcIconMore = navIcon('ellipsis')
