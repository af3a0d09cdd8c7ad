/*
 * Makes the icons of the home screen out of named glyphs. They all pass through `homeIcon`, which
 * picks `neutral-body` from the colours of the theme, so a change there recolours the whole set.
 */
import {glyphIcon} from '@/ui/icons/glyphIcon'
import type {GlyphName} from '@/ui/icons/glyphs'
import {makeThemeIconFromCC} from '@/ui/icons/themeIcons'

const homeIcon = (name: GlyphName) => makeThemeIconFromCC(glyphIcon(name), colors => colors['neutral-body'])

export const RcIconApproval = homeIcon('shieldCheck')
export const RcIconBridge = homeIcon('waypoints')
export const RcIconBuy = homeIcon('creditCard')
export const RcIconImport = homeIcon('download')
export const RcIconOldReceive = homeIcon('qrCode')
export const RcIconQueue = homeIcon('layers')
export const RcIconReceive = homeIcon('arrowDownLeft')
export const RcIconSend = homeIcon('send')
export const RcIconSwap = homeIcon('arrowLeftRight')
