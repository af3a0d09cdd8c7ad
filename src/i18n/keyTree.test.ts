import {readFileSync} from 'node:fs'
import {expect, it} from 'vitest'
import type {ResourceBundle} from './bundles'
import {en} from './locales/en'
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
  const broken = texts(en).filter(([, text]) => !text.trim() || /[{}<>]\d|\{\{|\}\}/.test(withoutMarks(text)))
  expect(broken).toEqual([])
})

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
