import {describe, expect, it} from 'vitest'
import type {ParsedActionData} from '@/core/actions/ParsedActionData'
import {sampleBalanceChange} from '@/core/actions/samples/explainSample'
import {judgeSample} from '@/core/actions/samples/judgeSample'
import {sampleNFT, sampleToken} from '@/core/actions/samples/sampleAssets'
import {EXCHANGE_CONTRACT, FRIEND, SENDER} from '@/core/actions/samples/sampleParties'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {t} from '@/i18n'
import {orderOf} from '../buy/testOrder'
import type {HistoryDisplayItem} from '../list/HistoryDisplayItem'
import type {TxHistoryRecord} from '../sent/txRecords'
import type {Detail} from './Detail'
import {localDetail} from './localDetail'
import {remoteDetail} from './remoteDetail'
import {groupOf} from './testGroup'

const accountOf = (type: string) => ({address: SENDER, type, brandName: type})
const [watched, seed, key] = [
  accountOf(KEYRING_TYPE.WatchAddressKeyring),
  accountOf(KEYRING_TYPE.HdKeyring),
  accountOf(KEYRING_TYPE.SimpleKeyring),
]
const USDC = sampleToken('USDC', 250)
const NFT_ID = 'f'.repeat(32)

function assetTexts({summary}: Partial<Detail> = {}): string[] {
  if (!summary) return []
  if (summary.type === 'swap') return [summary.paid.text, summary.received.text]
  return summary.type === 'list' ? summary.lines.map(({text}) => text) : [summary.line.text]
}
const labels = ({rows = []}: Partial<Detail> = {}) => rows.map(row => ('label' in row ? row.label : row.type)).join(' ')
const rowOf = (detail: Detail, label: string) => detail.rows.find(row => 'label' in row && row.label === label)

describe('of the remote history', () => {
  const tx = {name: '', status: 1, from_addr: SENDER, to_addr: USDC.id}
  const sends = [{token_id: USDC.id, amount: 250, to_addr: FRIEND}]
  const receivedNft = {token_id: NFT_ID, amount: 2, from_addr: FRIEND}
  const receivedCoin = {token_id: 'eth', amount: 0.1, from_addr: FRIEND}
  const approval = (value: number) => ({
    cate_id: 'approve',
    project_id: 'dex',
    token_approve: {token_id: USDC.id, spender: EXCHANGE_CONTRACT, value},
  })

  function detailOf(changes: Partial<HistoryDisplayItem>, {accounts = [watched, seed], source = ''} = {}) {
    const item: HistoryDisplayItem = {
      ...{id: '0xa1', chain: 'eth', address: SENDER, time_at: 0, cate_id: null, tx, sends: [], receives: []},
      ...{token_approve: null, project_id: null, is_scam: false, other_addr: ''},
      tokenDict: {[USDC.id]: USDC, 'eth_token:eth': sampleToken('ETH', 0)},
      projectDict: {dex: {id: 'dex', chain: 'eth', name: 'Dex', logo_url: ''}},
      ...changes,
    }
    return remoteDetail(item, {accounts, sentGroups: [groupOf({$ctx: {ga: {source}}})], t})
  }

  it.each([
    [['- 250 USDC'], 'From To Chain GasFee Hash', {sends, tx: {...tx, eth_gas_fee: 0.001}}],
    [['+ 2 NFTs'], 'Name Collection From RecipientAddress Chain Hash', {receives: [receivedNft]}],
    [
      ['- 250 USDC', '+ 0.1 ETH'],
      'From Chain InteractedContract Hash',
      {sends, receives: [receivedNft, receivedCoin], project_id: 'dex'},
    ],
    [['- 250 USDC', '+ 2 NFTs'], 'From Chain Hash', {sends, receives: [receivedNft], project_id: 'gone'}],
    [[], 'From Chain Hash', {}],
    [['0 USDC'], 'RevokeFrom From Chain Hash', approval(0)],
    [
      ['- 100 USD'],
      'PurchaseFrom RecipientAddress Chain',
      {id: '', isLocalBuy: true, buyDetails: orderOf('1', {status: 'pending', receive_tx_id: ''})},
    ],
  ])('shows %j over the rows %s', (assets, rows, item) => {
    const detail = detailOf(item)
    expect([assetTexts(detail), labels(detail)]).toEqual([assets, `Date Status ${rows}`])
  })

  it.each([
    [12.5, '12.5 USDC', '12.5000 USDC'],
    [1e9, '1,000,000,000 USDC', 'Unlimited USDC'],
    [1e27, 'Unlimited USDC', 'Unlimited USDC'],
  ])('an approval of %d reads "%s" on the card and "%s" in its row', (value, onCard, text) => {
    const detail = detailOf(approval(value))
    expect([assetTexts(detail), rowOf(detail, 'ApproveToken')]).toMatchObject([[onCard], {text}])
    expect(rowOf(detail, 'ApproveTo')).toMatchObject({name: 'Dex', address: EXCHANGE_CONTRACT})
  })

  it('a failed purchase has failed, also when its transaction went through', () => {
    const detail = detailOf({isLocalBuy: true, buyDetails: orderOf('1', {status: 'failed'})})
    expect([rowOf(detail, 'Status'), detail.isFaded]).toMatchObject([{status: 0}, true])
  })

  it('offers a purchase again, although its provider has sent it', () => {
    const detail = detailOf({isLocalBuy: true, buyDetails: orderOf('1'), tx: {...tx, from_addr: FRIEND}})
    expect(detail.followUp).toMatchObject({type: 'BuyAgain', account: seed})
  })

  it('offers again only what an own address did in a form of this app, on a known chain', () => {
    const form = {source: 'sendToken'}
    const params = {chainEnum: 'ETH', tokenId: USDC.id, toAddress: FRIEND}
    expect(detailOf({sends}, form).followUp).toEqual({type: 'SendAgain', account: seed, params})
    const swap = detailOf({sends, receives: [receivedCoin]}, {source: 'approvalAndSwap|swap'})
    expect(swap.followUp?.type === 'SwapAgain' && swap.followUp.params.swapTokenId).toEqual([USDC.id, 'eth'])

    const others = [
      detailOf({sends}),
      detailOf({sends, id: '0xother'}, form),
      detailOf({sends, chain: 'none'}, form),
      detailOf({sends}, {...form, accounts: [watched]}),
    ]
    expect(others.flatMap(detail => detail.followUp ?? [])).toEqual([])
  })
})

describe('of what this wallet sent', () => {
  const mined = {isPending: false, isCompleted: true, completedAt: 1, gasUSDValue: 0.5}

  function detailOf(actionData: ParsedActionData, changes: Partial<TxHistoryRecord> = {}, category?: 'swap') {
    return localDetail({group: groupOf({action: {actionData}, ...changes}), category, t}, [watched, seed, key])
  }

  it.each([
    ['send', ['- 250 USDC'], 'Chain From To', false],
    ['swap', ['- 1 ETH', '+ 1,984 USDC'], 'Chain From InteractedContract', false],
    ['approveNFT', ['1 NFT'], 'ApproveTo name Chain From', true],
    ['revokeNFTCollection', ['1 NFT Collection'], 'RevokeFrom name Chain From', false],
    ['revokeToken', ['USDC'], 'RevokeFrom RevokeToken Chain From', false],
    ['cancelTx', [], 'Chain From', false],
  ] as const)('%s shows %j over the rows %s', async (kind, assets, rows, isRevocable) => {
    const {actionData} = await judgeSample(kind)
    const [pending, ended] = [detailOf(actionData), detailOf(actionData, mined)]
    expect(assetTexts(ended)).toEqual(assets)
    expect([labels(pending), labels(ended)]).toEqual([`Status pending ${rows} Hash`, `Date Status ${rows} GasFee Hash`])
    expect([Boolean(pending?.revoke), Boolean(ended?.revoke)]).toEqual([false, isRevocable])
  })

  it.each([
    [1e9, '1,000,000,000 USDC'],
    [1e9 + 1, 'Unlimited USDC'],
  ])('an approval of %d reads "%s"', (amount, text) => {
    expect(assetTexts(detailOf({approveToken: {spender: FRIEND, token: sampleToken('USDC', amount)}}))).toEqual([text])
  })

  it('falls back on the simulation, if there was one that worked', () => {
    const change = {...sampleBalanceChange([USDC]), send_nft_list: [sampleNFT(7)]}
    const explain = {balance_change: change, pre_exec_version: 'v1'}
    expect(assetTexts(detailOf({}, {explain}))).toEqual(['+ 250 USDC', '- 1 Forest Ferns'])
    expect(assetTexts(detailOf({}, {explain}, 'swap'))[1]).toBe('+ 250 USDC')
    expect(assetTexts(detailOf({cancelTx: {}}, {explain}, 'swap'))).toEqual([])
    expect(assetTexts(detailOf({}, {explain: {balance_change: change}}))).toEqual([])
    const failed = {...change, error: {code: 1, msg: ''}}
    expect(assetTexts(detailOf({}, {explain: {...explain, balance_change: failed}}))).toEqual([])
  })

  it('sends again as the keyring that signed, also while it is pending, and not at all on an unknown chain', () => {
    const send = {to: FRIEND, token: USDC}
    expect(detailOf({send}, {keyringType: key.type})?.followUp).toMatchObject({type: 'SendAgain', account: key})
    expect(detailOf({send}, {chainId: 987_654})).toMatchObject({followUp: undefined})
  })
})
