/*
 * Creates the icons of the settings rows once, when the module loads. Two helpers pair a glyph
 * with a function that picks its colour from the theme, so the icons need no colour from the rows.
 */
import {glyphIcon} from '@/ui/icons/glyphIcon'
import type {GlyphName} from '@/ui/icons/glyphs'
import {makeThemeIcon2024FromCC, makeThemeIconFromCC} from '@/ui/icons/themeIcons'

const brandIcon = (name: GlyphName) =>
  makeThemeIcon2024FromCC(glyphIcon(name), ({colors2024}) => colors2024['brand-default'])
/**
 * This one takes its colour from the classic palette, not from `colors2024`, so the two helpers
 * can't swap their colour functions.
 */
const classicIcon = (name: GlyphName) => makeThemeIconFromCC(glyphIcon(name), colors => colors['neutral-body'])

export const RcAddCustomNetwork = brandIcon('network')
export const RcAutoLockTime = brandIcon('clock')
/**
 * Shared by the rows for pending transactions, app cache and browser data, so a new glyph changes
 * all three.
 */
export const RcClearPending = brandIcon('eraser')
export const RcFaceId = brandIcon('scanFace')
export const RcFeedback = brandIcon('messageCircle')
export const RcFingerprint = brandIcon('fingerprintPattern')
export const RcFollowUs = brandIcon('heart')
export const RcI18n = brandIcon('languages')
export const RcInfo = brandIcon('info')
export const RcPrivacyPolicy = brandIcon('shieldCheck')
export const RcTermsOfUse = brandIcon('fileText')
export const RcThemeMode = brandIcon('sunMoon')

// Of the rows for developers.
export const RcCode = classicIcon('code')
export const RcCountdown = classicIcon('timer')
export const RcGoogleDrive = classicIcon('cloud')
export const RcGoogleSignout = classicIcon('logOut')
export const RcLockWallet = classicIcon('lock')
export const RcManagePassword = classicIcon('keyRound')
export const RcScreenRecord = classicIcon('video')
export const RcScreenshot = classicIcon('camera')
