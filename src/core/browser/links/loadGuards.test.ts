/*
 * Checks what the two load guards do with a link: let the web view load it, hand it to the system,
 * or ask first. A guard answers at once, while questions and openings follow in promises, so the
 * tests wait before they look at the opened addresses. The list of those addresses and the flag
 * for a pending question outlive a single test.
 */
import {expect, it, onTestFinished, vi} from 'vitest'
import {pretendAlertAnswer} from '@/platform/alerts'
import * as links from '@/platform/links'
import {settings} from '@/platform/settings'
import {
  checkShouldStartLoadingWithRequestForDappWebView as forDapp,
  checkShouldStartLoadingWithRequestForTrustedContent as forTrusted,
} from './loadGuards'

const ours = `${settings.FERNO_WEBSITE_URL}/terms`
const application = 'This website has been blocked from automatically opening an external application'
const email = 'This website has been blocked from automatically composing an email.'
const phone = 'This website has been blocked from automatically making a phone call'

// A flag left out counts as false, so the blob row expects no loading, no question and no opening.
it.each([
  {guard: forDapp, url: 'https://shop.test/', loads: true},
  {guard: forDapp, url: 'about:blank', loads: true},
  {guard: forDapp, url: 'wc:one@2', opens: true},
  {guard: forDapp, url: 'blob:https://shop.test/1'},
  {guard: forDapp, url: 'mailto:a@shop.test', asks: email, opens: true},
  {guard: forDapp, url: 'tel:123', asks: phone, declines: true},
  {guard: forDapp, url: 'javascript:alert(1)', asks: application, declines: true},
  {guard: forDapp, url: 'nonsense', asks: application, declines: true},
  {guard: forTrusted, url: ours, opens: true},
  {guard: forTrusted, url: ours.replace('https', 'http'), asks: application, declines: true},
  {guard: forTrusted, url: 'https://shop.test/', asks: application, declines: true},
])('$guard.name decides about $url', async ({guard, url, loads = false, opens = false, asks, declines = false}) => {
  const asked: unknown[] = []
  pretendAlertAnswer(alert => {
    asked.push(alert)
    return !declines
  })
  // Earlier rows have left their addresses in the list, so only what comes after this count is
  // compared.
  const known = links.openedUrls().length
  expect(guard({url})).toBe(loads)
  await new Promise(resolve => setTimeout(resolve))
  expect(asked).toEqual(asks ? [{title: 'Warning', message: asks, confirm: 'Allow', cancel: 'Ignore'}] : [])
  expect(links.openedUrls().slice(known)).toEqual(opens ? [url] : [])
})

it('opens an allowed link though the phone denies having an app for it, and says so when there is none', async () => {
  const canOpenUrl = vi.spyOn(links, 'canOpenUrl').mockResolvedValue(false)
  onTestFinished(() => canOpenUrl.mockRestore())
  const told: string[] = []
  pretendAlertAnswer(({title}) => {
    told.push(title)
    return true
  })
  forDapp({url: 'music://song/1'})
  // The next link has to wait for this opening: while a question is pending, another one is
  // dropped.
  await vi.waitFor(() => expect(links.openedUrls().at(-1)).toBe('music://song/1'))
  forDapp({url: 'nonsense'})
  await vi.waitFor(() => expect(told).toEqual(['Warning', 'Warning', "Don't know how to open this URL: nonsense"]))
})

it('asks about one link at a time, however many a page follows', async () => {
  const answers: ((isAllowed: boolean) => void)[] = []
  pretendAlertAnswer(() => new Promise(resolve => answers.push(resolve)))
  const follow = () => ['mailto:a@shop.test', 'tel:1'].map(url => forDapp({url}))
  follow()
  // tel:1 gets no question, because the flag is already set when the first alert is shown.
  expect(answers).toHaveLength(1)
  answers[0]?.(false)
  await new Promise(resolve => setTimeout(resolve))
  follow()
  // The second question stays unanswered and the flag stays set, so a test added below this one
  // would get no question.
  expect(answers).toHaveLength(2)
})
