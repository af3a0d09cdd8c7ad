/*
 * Checks how raw positions become displayed positions and projects, how these compare themselves
 * with an earlier state, and how a list of projects is ordered and folded. Helpers make positions
 * from plain dollar values, where a negative one is a debt. A comparison writes its result into
 * the object and marks it as done, after which a comparison by price does nothing. Cases that
 * compare therefore build their own object first.
 */
import {describe, expect, it} from 'vitest'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {positionOf, protocolOf, settingsOf} from '../testing/testAssets'
import {DisplayedPortfolio} from './DisplayedPortfolio'
import {DisplayedProject} from './DisplayedProject'
import {getTopFiveTokens} from './getTopFiveTokens'
import {buildProjectList, tagProfiles} from './tagProfiles'

const NAMES = {id: 'bank', name: 'Bank'}

describe('a project', () => {
  it('lists holdings before debts, and counts a position that comes twice once', () => {
    const positions = [positionOf('a', [99]), positionOf('b', [-5]), positionOf('c', [0]), positionOf('d', [-10])]
    const project = new DisplayedProject(NAMES, [...positions, positionOf('a', [3])])
    expect(project._portfolios.map(position => position._sumTokenRealUsdValue)).toEqual([3, 0, -10, -5])
    // The second `a` takes the first one's 99 off again. With no net worth stated, tokens count by
    // size: 3 + 5 + 0 + 10 = 18.
    expect([project.netWorth, project._netWorth, project._serverUpdatedAt]).toEqual([18, '$18.00', 1])
  })

  it('adds up the changes of its positions, new ones included', () => {
    // The index becomes part of the id, so this position is `a2` and does not replace `a`.
    const second = positionOf('a', [50], {position_index: '2'})
    const project = new DisplayedProject(NAMES, [positionOf('a', [150]), second])
    // `a` grew by 50, and `a2` is new with all its 50. The closed position matches nothing, so its
    // 7 is not counted.
    project.patchHistory([positionOf('a', [100]), positionOf('closed', [7])], true)
    // Has no effect, since the project has already been compared.
    project.patchPrice({token0: 0.5})
    expect(project).toMatchObject({netWorthChange: 100, _netWorthChange: '$100.00', _netWorthChangePercent: '+100.00%'})
    expect(project._portfolios.map(position => position._changePercentStr)).toEqual(['+50.00%', '+100.00%'])
  })
})

describe('a position worth $80', () => {
  const held = () => new DisplayedPortfolio(positionOf('a', [100, -20], {stats: {net_usd_value: 80}}))

  // The second case lacks the debt, which then counts as new: -20. A stated net worth overrules
  // the token changes, as in 80 - 40 = 40, but without earlier tokens it is ignored and all 80 is
  // new.
  it.each([
    {earlier: positionOf('a', [120, -20]), change: -20, percent: '-20.00%'},
    {earlier: positionOf('a', [100]), change: -20, percent: '-20.00%'},
    {earlier: positionOf('a', [1], {stats: {net_usd_value: 40}}), change: 40, percent: '+100.00%'},
    {earlier: positionOf('a', [], {stats: {net_usd_value: 160}}), change: 80, percent: '+100.00%'},
  ])('has changed by $change against an earlier state', ({earlier, change, percent}) => {
    const position = held()
    position.patchHistory(earlier)
    expect(position).toMatchObject({netWorthChange: change, _changePercentStr: percent})
  })

  // At 0.84 the 100 tokens gained 16, from 64 to 80. At 0 they gained 100, which is capped at the
  // net worth of 80.
  it.each([
    {price: 0.84, change: 16, percent: '+25.00%'},
    {price: 0, change: 80, percent: '+100.00%'},
  ])('has changed by $change against an earlier price of $price', ({price, change, percent}) => {
    const position = held()
    position.patchPrice({[tokenOf('token0').id]: price})
    expect(position).toMatchObject({netWorthChange: change, _changePercentStr: percent})
  })
})

describe('the projects of an address', () => {
  const foldedOf = (projects: DisplayedProject[]) => projects.filter(it => it._isFold).map(it => it.id)

  it('put what is excluded behind what counts, and follow the person’s choices on copies', () => {
    const closed = {...protocolOf('closed', 1), portfolio_item_list: []}
    const records = [protocolOf('zero', 0), protocolOf('out', 90), protocolOf('shown', 80), protocolOf('in', 5), closed]
    const before = buildProjectList(records, settingsOf())
    const excludeDefiAndTokens = ['out', 'shown'].map(id => ({id, chainid: 'bsc', type: 'defi' as const}))
    // `in` stands in both fold lists and ends up folded. `shown` is excluded like `out`, yet stays
    // open because it is in `unFoldDefis`.
    const after = tagProfiles(
      before,
      settingsOf({excludeDefiAndTokens, foldDefis: ['in'], unFoldDefis: ['in', 'shown']}),
    )
    expect(after.map(project => project.id)).toEqual(['in', 'out', 'shown', 'zero'])
    // The earlier list is read after the second tagging, so a tag written on the originals instead
    // of copies would show here.
    expect([foldedOf(before), foldedOf(after)]).toEqual([[], ['in', 'out']])
  })

  it('fold the small ones of a long list', () => {
    const records = Array.from({length: 15}, (_, index) => protocolOf(`p${index}`, index < 4 ? 1 : 1000))
    expect(foldedOf(buildProjectList(records, settingsOf({unFoldDefis: ['p1']})))).toEqual(['p0', 'p2', 'p3'])
  })
})

it('ranks the tokens of a project by their size in all its positions, debts too', () => {
  // Both positions hold `token0`: 5 + 300 = 305. `token3`, worth 1, comes sixth and drops out.
  const positions = [positionOf('pool', [5, 9, 8, 1, 7, 3]), positionOf('loan', [-300])]
  const top = getTopFiveTokens(new DisplayedProject({id: 'project', name: 'Project'}, positions))
  expect(top.map(({symbol, usdValue}) => `${symbol} ${usdValue}`)).toEqual([
    ...['token0 305', 'token1 9', 'token2 8', 'token4 7', 'token5 3'],
  ])
})
