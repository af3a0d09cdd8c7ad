/*
 * Makes the icons for the browser's controls from named glyphs, through one helper that gives them
 * all the same theme colour.
 */
import {glyphIcon} from '@/ui/icons/glyphIcon'
import type {GlyphName} from '@/ui/icons/glyphs'
import {makeThemeIconFromCC} from '@/ui/icons/themeIcons'

const navIcon = (name: GlyphName) => makeThemeIconFromCC(glyphIcon(name), 'neutral-foot')

export const RcIconNavBack = navIcon('arrowLeft')
export const RcIconNavForward = navIcon('arrowRight')
export const RcIconNavReload = navIcon('rotateCw')
export const RcIconNavHome = navIcon('house')
export const RcIconMore = navIcon('ellipsis')
