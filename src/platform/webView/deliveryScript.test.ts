/*
 * Runs the scripts that `JS_POST_MESSAGE_TO_PROVIDER` writes and looks at what they do. `new
 * Function` hands them a made-up `window` and `location`, so a mock records what a page would
 * receive.
 */
import {expect, it, vi} from 'vitest'
import {JS_POST_MESSAGE_TO_PROVIDER} from './deliveryScript'

it.each([
  "https://a.test'+attack()+'",
  'https://a.test"+attack()+"',
  'https://a.test\\"+attack()//',
  'https://a.test</script><script>attack()</script>',
  'https://a.test\u2028attack()',
])('writes %j into a script as a text that it cannot leave', text => {
  const attack = vi.fn()
  const postMessage = vi.fn()
  // The text is value, key and origin at once, and `location.origin` equals it, so the script does
  // post and each place is tried.
  const script = JS_POST_MESSAGE_TO_PROVIDER({name: text, [text]: 1}, text)
  new Function('window', 'location', 'attack', script)({postMessage}, {origin: text}, attack)
  expect(postMessage).toHaveBeenCalledWith({name: text, [text]: 1}, text)
  expect(attack).not.toHaveBeenCalled()
  expect(script).not.toMatch(/[<\u2028]/)
})

// A blank page is known by its protocol and addressed as `/`. Rows without a target expect no call
// at all.
it.each([
  {to: 'https://bank.test', at: {origin: 'https://shop.test', protocol: 'https:'}, target: undefined},
  {to: 'about:blank', at: {origin: 'https://shop.test', protocol: 'https:'}, target: undefined},
  {to: 'about:blank', at: {origin: 'null', protocol: 'about:'}, target: '/'},
])('gives a page at $at.origin what is meant for $to only if that is its own', ({to, at, target}) => {
  // A page can put its own function here, which cares for no target.
  const postMessage = vi.fn()
  new Function('window', 'location', JS_POST_MESSAGE_TO_PROVIDER('secret', to))({postMessage}, at)
  expect(postMessage.mock.calls).toEqual(target ? [['secret', target]] : [])
})
