/*
 * Checks that makeMarkdownPage renders markdown while raw HTML and script links in it stay inert
 * text.
 */
import {expect, it} from 'vitest'
import {ThemeColors} from '@/ui/theme/ThemeColors'
import {makeMarkdownPage} from './markdownPage'

it('draws markdown, and leaves HTML and script links as text', () => {
  const markdown = '# "New"\n\n<script>steal()</script> <img src=x onerror=steal()> [press](javascript:steal())'
  const page = makeMarkdownPage({markdown}, ThemeColors.light)
  expect(page).toContain('<h1>“New”</h1>')
  expect(page).toContain('&lt;script&gt;steal()')
  // The escaped text may still contain these names; only real opening tags are ruled out.
  expect(page).not.toMatch(/<(script|img|a)\b/)
})
