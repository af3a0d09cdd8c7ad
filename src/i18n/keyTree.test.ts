import {readFileSync} from 'node:fs'
import {expect, it} from 'vitest'
import {BUNDLE_LOADERS, type ResourceBundle} from './bundles'
import {filterSupportedLang} from './languages'
import {en} from './locales/en'
import {pluralForm} from './pluralForm'
import {splitAtTags} from './richText'

/**
 * Each line is a key and what its text must carry, because a screen counts on it: placeholders, numbered tags
 * (<1> around words, <1/> without), and a blank at the end (…␣) or start (␣…), where the screen joins a value to it.
 */
const keyTree = readFileSync(new URL('./keyTree.txt', import.meta.url), 'utf8')
  .trimEnd()
  .split('\n')

it('has a text for every key, with the marks that its screen counts on', () => {
  const lines = texts(en).map(([key, text]) => [key, ...marks(text)].join(' '))
  expect(lines.sort()).toEqual(keyTree.sort())
})

it('has no empty text, and no bare brace or bracket of a broken mark', () => {
  expect(brokenTexts(en)).toEqual([])
})

it.each(Object.entries(BUNDLE_LOADERS))('%s has the keys and the marks of the English texts', async (lang, load) => {
  const bundle = await load()
  const english = new Map(texts(en)).set('page.importSuccess.addressCount', '{{count}}')
  const oneServesOthers = [0, 21].some(count => pluralForm(filterSupportedLang(lang), count) === 'one')
  const expected = Array.from(english, ([key, text]) =>
    lineOf(key, oneServesOthers && key.endsWith('_one') ? text.replace(/^1 /, '{{count}} ') : text),
  )
  // A full-width mark brings its own room, and stands for the closing blank.
  const lines = texts(bundle).map(([key, text]) =>
    lineOf(key, english.get(key)?.endsWith(' ') ? text.replace(/[：，。]$/, ' ') : text),
  )
  expect(lines.sort()).toEqual(expected.sort())
  expect(brokenTexts(bundle)).toEqual([])
})

it.each(Object.entries(BUNDLE_LOADERS))('%s names the retry button by its label', async (_lang, load) => {
  const bundle = new Map(texts(await load()))
  const label = bundle.get('page.signFooterBar.resend') ?? ''
  const naming = texts(en).flatMap(([key, text]) => (text.includes('“Retry”') ? [bundle.get(key)] : []))
  expect(naming).toEqual(naming.map(() => expect.stringContaining(label)))
})

/** Beside a link an empty tag stands for a blank, which a language may leave out. */
function lineOf(key: string, text: string): string {
  const found = marks(text)
  const hasLink = found.some(mark => /^<\d>$/.test(mark))
  return [key, ...found.filter(mark => !(hasLink && mark.endsWith('/>')))].join(' ')
}

function brokenTexts(bundle: ResourceBundle) {
  return texts(bundle).filter(([, text]) => !text.trim() || /[{}<>]\d|\{\{|\}\}/.test(withoutMarks(text)))
}

function texts(bundle: ResourceBundle, group = ''): [key: string, text: string][] {
  return Object.entries(bundle).flatMap(([name, value]) =>
    typeof value === 'string' ? [[group + name, value]] : texts(value, `${group}${name}.`),
  )
}

function marks(text: string): string[] {
  const tags = splitAtTags(text).flatMap(part => (part.tag === undefined ? [] : `<${part.tag}${part.text ? '' : '/'}>`))
  const placeholders = Array.from(text.matchAll(/\{\{\s*(\w+)\s*\}\}/g), ([, name]) => `{{${name}}}`)
  const blanks = [text.endsWith(' ') ? '…␣' : [], text.startsWith(' ') ? '␣…' : []].flat()
  return [...[...tags, ...placeholders].sort(), ...blanks]
}

function withoutMarks(text: string): string {
  return splitAtTags(text.replaceAll(/\{\{\s*\w+\s*\}\}/g, ''))
    .map(part => part.text)
    .join('')
}
