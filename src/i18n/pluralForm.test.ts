import {expect, it} from 'vitest'
import {SupportedLang} from './languages'
import {pluralForm} from './pluralForm'

it.each(Object.values(SupportedLang))('agrees with the Unicode data for %s', lang => {
  const rules = new Intl.PluralRules(lang)
  const counts = [0, 1, 1.5, 2, 3, 5, 11, 12, 21, 22, 25, 101, 111, 1000]
  expect(counts.map(count => pluralForm(lang, count))).toEqual(counts.map(count => rules.select(count)))
})
