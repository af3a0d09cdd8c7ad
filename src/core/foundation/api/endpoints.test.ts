/*
 * Checks what rows of `Endpoints` would send, without a network. A subclass replaces the five
 * abstract methods by two recorders, and each case compares the recorded path and payload with the
 * expected ones. A last test looks at the value that a row gives back.
 */
import {expect, it} from 'vitest'
import {Endpoints} from './endpoints'

/** Notes what each row would send. */
class Notes extends Endpoints {
  readonly sent: unknown[] = []

  protected async read<Reply>(path: string, query: object) {
    // The trip through JSON drops undefined keys, so `chain_id` is missing from the record when
    // searchToken gets none.
    this.sent.push(`GET ${path}`, JSON.parse(JSON.stringify(query)))
    // A fixed reply with a `contract` field, which getContractInfo needs to unwrap.
    return {contract: 'the contract'} as Reply
  }
  protected async write<Reply>(path: string, body: object) {
    this.sent.push(`POST ${path}`, JSON.parse(JSON.stringify(body)))
    return {} as Reply
  }
  /**
   * Rows call these as `this.readByPost(...)`, so the borrowed methods still find `sent` on the
   * instance.
   */
  protected readByPost = this.write
  protected writeByGet = this.read
  protected job = this.read
}

// `sent` is flat: method and path first, then the payload; an empty list means that no request was
// made.
it.each<{row: string; call: (api: Notes) => Promise<unknown>; sent: unknown[]}>([
  {
    row: 'searchToken asks for tokens without a balance too',
    call: api => api.searchToken('0xa', 'usd'),
    sent: ['GET /v1/user/token_search', {id: '0xa', q: 'usd', has_balance: false, is_all: false}],
  },
  {
    row: 'searchSwapToken does not say',
    call: api => api.searchSwapToken('0xa', 'eth', 'usd'),
    sent: ['GET /v1/user/token_search', {id: '0xa', chain_id: 'eth', q: 'usd', is_all: false}],
  },
  {
    row: 'tokenAuthorizedList of version 2',
    call: api => api.tokenAuthorizedList('0xa', 'eth', {restfulPrefix: 'v2'}),
    sent: ['GET /v2/user/token_authorized_list', {id: '0xa', chain_id: 'eth'}],
  },
  {row: 'customListToken of nothing', call: api => api.customListToken([], '0xa'), sent: []},
  {
    row: 'listNFT by credit',
    call: api => api.listNFT('0xa', undefined, true),
    sent: ['GET /v1/user/nft_list', {id: '0xa', is_all: true, sort_by: 'credit_score'}],
  },
  {
    row: 'getBuyHistory fills in the page',
    call: api => api.getBuyHistory({user_addr: '0xa', limit: 100}),
    sent: ['GET /v1/buy/history', {user_addr: '0xa', start: 0, limit: 100}],
  },
  {
    row: 'a badge name cannot leave its segment of the path',
    call: api => api.mintBadgeByName({name: '../a b?', code: 'c', userAddr: '0xa'}),
    sent: ['POST /v1/badge/mint/..%2Fa%20b%3F', {code: 'c', user_id: '0xa'}],
  },
  {
    row: 'feedback without usage',
    call: api => api.submitFeedback({text: 'x'}),
    sent: ['POST v1/feedback', {text: 'x'}],
  },
])('$row', async ({call, sent}) => {
  const api = new Notes()
  await call(api)
  expect(api.sent).toEqual(sent)
})

it('getContractInfo gives the contract alone', async () => {
  expect(await new Notes().getContractInfo('0xa', 'eth')).toBe('the contract')
})
