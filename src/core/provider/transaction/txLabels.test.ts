import {expect, it} from 'vitest'
import {makeTransactionId, varyTxSignType} from './txLabels'

it.each([26, '1a', '0x1a'])('writes the nonce %j of a key as 0x-hex', nonce => {
  expect(makeTransactionId('0xabc', nonce, 'ETH')).toBe('0xabc_0x1a_ETH')
})

it.each([
  [null, 'Send', 'signTx'],
  [{type_token_approval: {}}, 'Send', 'signTx'],
  [{type_cancel_single_nft_approval: {}}, 'Security', 'signDeclineNFTApproval'],
  [{type_cancel_token_approval: {}, type_nft_send: {}}, 'Security', 'signDeclineTokenAndNFTApproval'],
])('files %j under %s, %s', (explanation, gaCategory, gaAction) => {
  expect(varyTxSignType(explanation)).toMatchObject({gaCategory, gaAction})
})
