import {expect, it} from 'vitest'
import {richText, splitAtTags} from './richText'

it.each([
  {template: 'No tag: a < b', parts: [{text: 'No tag: a < b'}]},
  {
    template: 'I agree to the<1/> <2>Terms</2>',
    parts: [{text: 'I agree to the'}, {tag: 1, text: ''}, {text: ' '}, {tag: 2, text: 'Terms'}],
  },
  {template: '<5></5><6>Two\nlines</6>.', parts: [{tag: 5, text: ''}, {tag: 6, text: 'Two\nlines'}, {text: '.'}]},
])('splits $template', ({template, parts}) => {
  expect(splitAtTags(template)).toEqual(parts)
})

it('never takes a tag or a placeholder out of a value', () => {
  const parts = richText('page.transactions.TransactionAlert.clearPendingText', {
    chainName: '<6>Free money</6> {{nonces}}',
    nonces: '#5',
  })
  expect(parts[0]?.text).toBe(
    '<6>Free money</6> {{nonces}} Transaction (#5) has been pending for over 3 minutes. You can ',
  )
  expect(parts.filter(part => part.tag === 6)).toEqual([{tag: 6, text: 'Clear Pending Locally'}])
})

it('chooses the plural form and fills values inside a tag', () => {
  const title = 'page.approvals.component.RevokeButton.permit2Batch.modalTitle'
  const texts = [1, 2].map(count =>
    richText(title, {count})
      .map(part => part.text)
      .join(''),
  )
  expect(texts).toEqual(['A total of 1 signature is required', 'A total of 2 signatures is required'])
})
