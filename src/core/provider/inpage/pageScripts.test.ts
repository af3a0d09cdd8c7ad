import {Window} from 'happy-dom'
import {expect, it} from 'vitest'
import {oncePerPage} from '@/platform/webView/deliveryScript'
import {writeFullScript} from './pageScripts'

it.each([
  {url: 'https://club.test/members', isMetaMask: true},
  {url: 'https://club.test.evil.test/', isMetaMask: undefined},
])('gives $url one provider, with its flag, before the page runs', async ({url, isMetaMask}) => {
  const window = new Window({url})
  const script = oncePerPage(writeFullScript(['club.test']))
  window.eval(script)
  const first = window.eval('ethereum')
  expect(first).toMatchObject({isFerno: true})
  expect(Object(first).isMetaMask).toBe(isMetaMask)
  window.eval(script)
  expect(window.eval('ethereum')).toBe(first)
  await window.happyDOM.close()
})
