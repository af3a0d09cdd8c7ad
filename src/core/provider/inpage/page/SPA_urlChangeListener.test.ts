// @vitest-environment happy-dom
import {expect, it, vi} from 'vitest'

it('reports where a page goes in its history', async () => {
  vi.useFakeTimers()
  const reports: unknown[] = []
  document.head.innerHTML = '<meta property="og:site_name" content="The Shop"><title>Tea</title>'
  await import('./SPA_urlChangeListener')
  history.pushState({}, '', '/before')
  vi.runAllTimers()

  window.ReactNativeWebView = {postMessage: text => reports.push(JSON.parse(text))}
  const moved = {type: 'NAV_CHANGE', payload: {url: location.href, title: 'The Shop'}}
  const measured = {type: 'GET_HEIGHT', payload: {height: expect.any(Number)}}
  history.replaceState({}, '', location.href)
  vi.advanceTimersByTime(99)
  expect(reports).toEqual([])
  vi.advanceTimersByTime(1)
  expect(reports).toEqual([moved])
  vi.advanceTimersByTime(500)
  expect(reports).toEqual([moved, measured])

  window.onpopstate?.(new PopStateEvent('popstate'))
  expect(reports.slice(2)).toEqual([moved])
})
