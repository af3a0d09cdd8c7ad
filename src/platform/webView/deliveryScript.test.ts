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
  const script = JS_POST_MESSAGE_TO_PROVIDER({name: text, [text]: 1}, text)
  new Function('window', 'attack', script)({postMessage}, attack)
  expect(postMessage).toHaveBeenCalledWith({name: text, [text]: 1}, text)
  expect(attack).not.toHaveBeenCalled()
  expect(script).not.toMatch(/[<\u2028]/)
})
