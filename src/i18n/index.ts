import {createInstance} from 'i18next'
import {initReactI18next} from 'react-i18next'
import {BUNDLE_LOADERS} from './bundles'
import {DEFAULT_LANG, filterSupportedLang} from './languages'
import {en as enUSResourceBundle} from './locales/en'
import {pluralForm} from './pluralForm'
import type {TextKey} from './TextKey'

export {DEFAULT_LANG, filterSupportedLang, SupportedLang, SupportedLangs} from './languages'
export type {TextIn, TextKey, Translate} from './TextKey'

export const I18N_NS = 'translations'

export const i18n = createInstance()

/**
 * Where a text with plural forms is looked for, the last key first. Russian counts in forms that no bundle has: "other"
 * serves them, and not the key itself, whose text may lack the number.
 */
function addLookupKeys(keys: string[], key: string, code: string, _ns: string, {count}: {count?: unknown}) {
  if (typeof count !== 'number') return
  keys.push(`${key}_other`, `${key}_${pluralForm(filterSupportedLang(code), count)}`)
  if (count === 0) keys.push(`${key}_zero`)
}

i18n.use({type: 'i18nFormat', handleAsObject: true, addLookupKeys})
i18n.use(initReactI18next).init({
  resources: {[DEFAULT_LANG]: {[I18N_NS]: enUSResourceBundle}},
  lng: DEFAULT_LANG,
  fallbackLng: DEFAULT_LANG,
  load: 'currentOnly',
  defaultNS: I18N_NS,
  ns: [I18N_NS],
  // Texts that are no keys are translated too, such as messages of errors: a colon in them means nothing.
  nsSeparator: false,
  initAsync: false,
  returnNull: false,
  interpolation: {escapeValue: false, skipOnVariables: true},
  react: {useSuspense: false, bindI18nStore: 'added'},
})
i18n.on('languageChanged', code => void addResourceBundle(code).catch(() => {}))

/** Values for a text's placeholders: by name, or a list for {{0}}, {{1}}. `count` chooses the plural form. */
export type TextValues = Record<string, unknown> | readonly unknown[]

/** The text in the language of this moment: call it when the text is shown, not when a module loads. */
export function t(key: TextKey, values?: TextValues): string {
  return i18n.t(key, {...values})
}

/** For a message that is only known when it comes, such as an error's: a key is translated, other words stay. */
export function translateMessage(message: string): string {
  return i18n.t(message, {defaultValue: message})
}

/** Reads the texts of a language unless they are there already. */
export async function addResourceBundle(code: string): Promise<void> {
  const lang = filterSupportedLang(code)
  if (lang === DEFAULT_LANG || i18n.hasResourceBundle(lang, I18N_NS)) return
  const bundle = await BUNDLE_LOADERS[lang]()
  if (!i18n.hasResourceBundle(lang, I18N_NS)) i18n.addResourceBundle(lang, I18N_NS, bundle)
}

let lastChosen: string = DEFAULT_LANG

/** Reads the texts first, so that nobody sees English in between. Of two choices the later one holds. */
export async function changeLanguage(code: string): Promise<void> {
  lastChosen = code
  await addResourceBundle(code)
  if (lastChosen === code) await i18n.changeLanguage(code)
}
