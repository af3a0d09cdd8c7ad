/*
 * Settles the start language twice on one store: first with the wallet, old entry and locales of
 * the case, then as a later start that must give the same language.
 */
import {expect, it} from 'vitest'
import {makeJsonStore} from '@/core/foundation/storage/atomByMMKV'
import {newStorage} from '@/core/foundation/storage/testStorage'
import {LANGUAGE_KEY, settleStartLanguage} from './startLanguage'

it.each([
  {locales: ['nl-NL', 'de-AT', 'en-US'], lang: 'de-DE'},
  {locales: ['zh-TW'], lang: 'zh-Hant'},
  {locales: ['zh-Hans-HK'], lang: 'zh-CN'},
  {locales: ['nl-NL'], lang: 'en-US'},
  {hasWallet: true, lang: 'en-US'},
  {hasWallet: true, legacy: 'zh', lang: 'zh-CN'},
  {legacy: 'fr-FR', lang: 'fr-FR'},
  {legacy: 'xx', lang: 'en-US'},
  {stored: {lang: 'ko-KR', isRTL: false}, legacy: 'zh', lang: 'ko-KR'},
  {stored: 'damaged', lang: 'ja-JP'},
])('starts in $lang, also the next time (case %#)', ({locales = ['ja'], hasWallet = false, legacy, stored, lang}) => {
  const store = makeJsonStore({storage: newStorage()})
  if (legacy) store.setItem('@AppLang', legacy)
  if (stored) store.setItem(LANGUAGE_KEY, stored)

  expect(settleStartLanguage({store, hasWallet, locales}).lang).toBe(lang)
  // The old entry goes even where the stored setting wins, as with "zh" beside "ko-KR".
  expect(store.getItem('@AppLang', null)).toBeNull()
  // Without a stored setting, an existing wallet would now get English, so "de-DE" can only come
  // from the first call.
  expect(settleStartLanguage({store, hasWallet: true, locales: ['tr']}).lang).toBe(lang)
})
