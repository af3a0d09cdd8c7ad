/*
 * Checks how texts are found, filled in and switched between languages, against a small group of
 * texts made for the purpose. The group is added to the English bundle, and the Russian loader is
 * replaced by a counted one. The i18n instance is shared by all tests here: the language is set
 * back to English after each, but a bundle once read stays in place. A test may therefore find
 * Russian already loaded by an earlier one.
 */
import {afterEach, beforeAll, describe, expect, it, vi} from 'vitest'
import {BUNDLE_LOADERS, type ResourceBundle} from './bundles'
import {
  addResourceBundle,
  changeLanguage,
  filterSupportedLang,
  I18N_NS,
  i18n,
  SupportedLangs,
  type TextKey,
  type TextValues,
  t as tOfKey,
  translateMessage,
} from './index'

/** The texts of these tests are none of the app's, so the compiler does not know their keys. */
const t = (key: string, values?: TextValues) => tOfKey(key as TextKey, values)

/**
 * The plural texts come in two shapes. The wallets have a form for one and a bare key that carries
 * the number. The keys have a bare text without a number, which must not be picked when there is a
 * count.
 */
const russian = vi.fn(async () => ({
  test: {
    word: 'слово',
    wallets_one: '{{count}} кошелёк',
    wallets: 'Кошельков: {{count}}',
    keys: 'Ключи',
    keys_one: '{{count}} ключ',
    keys_other: 'Ключей: {{count}}',
  },
}))

beforeAll(() => {
  // Loaders are looked up when a language is chosen, so replacing the entry here is early enough.
  BUNDLE_LOADERS['ru-RU'] = russian
  // The test group is merged in beside the app's own English texts, which stay as they are.
  i18n.addResourceBundle(
    'en-US',
    I18N_NS,
    {
      test: {
        word: 'word',
        only: 'English only',
        wallets_zero: 'no wallets',
        wallets_one: '1 wallet',
        wallets_other: '{{count}} wallets',
        words_one: '1 word',
        words_other: '{{count}} words',
        places: '{{0}} of {{ 1 }}',
        name: 'Sent to {{name}}',
      },
    },
    true,
  )
})
// The promise is returned, so the next test waits until English is in force again.
afterEach(() => changeLanguage('en-US'))

it('offers 14 languages and turns any other code into English', () => {
  expect(SupportedLangs).toHaveLength(14)
  expect(SupportedLangs[2]).toEqual({lang: 'zh-Hant', label: '繁體中文（香港）', isRTL: false})
  // Only an exact code counts: zh and pt are not widened to zh-CN or pt-PT.
  expect(['zh', 'zh-Hant', 'pt'].map(filterSupportedLang)).toEqual(['en-US', 'zh-Hant', 'en-US'])
})

it('fills placeholders with values as they are', () => {
  // The list is spread into an object, so its positions 0 and 1 become the names of the
  // placeholders.
  expect(t('test.places', ['1', '2'])).toBe('1 of 2')
  // The value looks like HTML, a placeholder and a nested key at once. It is neither escaped nor
  // filled in a second time.
  expect(t('test.name', {name: '<b>{{word}} $t(test.word)'})).toBe('Sent to <b>{{word}} $t(test.word)')
})

it('translates a message that is a key, and leaves any other as it is', () => {
  // The second message holds a colon and a dot, which could be taken for separators of a key. It
  // finds no text and comes back whole.
  expect(['test.word', 'Node: no answer. Try again'].map(translateMessage)).toEqual([
    'word',
    'Node: no answer. Try again',
  ])
})

describe('another language', () => {
  it('is read once, before it is in force, and shows English where it has no text', async () => {
    await changeLanguage('ru-RU')
    expect([t('test.word'), t('test.only')]).toEqual(['слово', 'English only'])
    await changeLanguage('en-US')
    await changeLanguage('ru-RU')
    // Asked for directly, the bundle is found in place and the loader is not called. Together with
    // the two switches above, that makes three requests for one read.
    await addResourceBundle('ru-RU')
    expect(russian).toHaveBeenCalledOnce()
  })

  it('does not come back when its texts arrive after another choice', async () => {
    // Replaced by the promise's resolver, so that the test decides when the German texts arrive.
    let arrive = (_texts: ResourceBundle) => {}
    const texts = new Promise<ResourceBundle>(resolve => {
      arrive = resolve
    })
    BUNDLE_LOADERS['de-DE'] = () => texts
    // Not awaited: this change has to hang on its loader while the next choice is made.
    const slow = changeLanguage('de-DE')
    await changeLanguage('ru-RU')
    arrive({test: {word: 'Wort'}})
    // The German texts are still stored, but the language is not switched, because the last choice
    // is Russian by now.
    await slow
    expect(t('test.word')).toBe('слово')
  })

  it('chooses plural forms by its own rules, without the help of the engine', async () => {
    // Without PluralRules, a form can only come from the app's own rules.
    vi.stubGlobal('Intl', {...Intl, PluralRules: undefined})
    // Zero has a text of its own in English, which is tried before the form for other numbers.
    expect([0, 1, 3].map(count => t('test.wallets', {count}))).toEqual(['no wallets', '1 wallet', '3 wallets'])
    await changeLanguage('ru-RU')
    // In Russian 1 and 21 take the form for one, but 11 does not. For 3 and 11 the bundle has
    // neither their form nor an "other", so the bare key serves them.
    const texts = [1, 3, 11, 21].map(count => t('test.wallets', {count}))
    expect(texts).toEqual(['1 кошелёк', 'Кошельков: 3', 'Кошельков: 11', '21 кошелёк'])
    // Here "other" exists and is tried before the bare key. Otherwise 3 would show the text that
    // lacks the number.
    expect([1, 3, 5].map(count => t('test.keys', {count}))).toEqual(['1 ключ', 'Ключей: 3', 'Ключей: 5'])
    // Russian has no such text, so the English one is used, and its form follows the English
    // rules.
    expect(t('test.words', {count: 3})).toBe('3 words')
    vi.unstubAllGlobals()
  })
})
