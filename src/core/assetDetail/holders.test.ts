/*
 * Runs the holder functions on small hand-made asset maps and compares addresses, order and
 * amounts. The accounts in OWN are written with capitals while the maps are keyed in lower case,
 * so matching across case is covered along the way. Entries for 0xwatched belong to no account in
 * OWN and must stay out of the results.
 */
import {expect, it} from 'vitest'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {DisplayedProject} from '@/core/portfolio/defi/DisplayedProject'
import {tagNfts} from '@/core/portfolio/nfts/tagNfts'
import {nftOf, positionOf, settingsOf} from '@/core/portfolio/testing/testAssets'
import {nftHoldings, relatedProjects, sectionOfOne, sectionsOfAll, tokenHoldings} from './holders'

const account = (address: string, type = 'seed') => ({address, type, brandName: type})
/** Two keyrings hold the first address. */
const OWN = [account('0xA'), account('0xB'), account('0xA', 'key'), account('0xC')]

/** Each position holds this much of "token0". */
function project(id: string, amounts: number[], chain = 'eth') {
  // The USD value of a position equals its amount, so a negative amount makes a position in debt.
  const positions = amounts.map((amount, index) =>
    positionOf(`pool${index}`, [amount], {stats: {net_usd_value: amount}}),
  )
  return new DisplayedProject({id, name: id, chain}, positions)
}

it('lists each own address that holds a token once, the largest first and equal ones in their order', () => {
  // Here 0xc stands before 0xa, but both hold 5, and the result has 0xA first: ties follow OWN,
  // not the amounts.
  const amounts = Object.entries({'0xc': 5, '0xa': 5, '0xb': 9, '0xwatched': 99}).map(([address, amount]) => ({
    address,
    amount,
  }))
  expect(tokenHoldings(OWN, amounts).map(({account}) => account.address)).toEqual(['0xB', '0xA', '0xC'])
})

it('finds a token in the projects of own addresses on its chain, with debts counted against it', () => {
  const map = {
    '0xa': {portfolios: [project('debt', [1, -3]), project('even', [2, -2]), project('pool', [1, 2])]},
    '0xb': {portfolios: [project('pool', [4]), project('abroad', [9], 'bsc')]},
    '0xwatched': {portfolios: [project('pool', [99])]},
  }
  // For 0xa, debt sums to 1 - 3 = -2, pool to 1 + 2 = 3, and even to 0, which drops it. The
  // project abroad is on another chain.
  const related = relatedProjects(map, OWN, {_tokenId: 'token0', chain: 'eth'})
  expect(related.map(({id, amount}) => `${id} ${amount}`)).toEqual(['pool 4', 'pool 3', 'debt -2'])
})

it('nets what one position has lent and borrowed of a token', () => {
  const asset_token_list = [tokenOf('usd', {amount: 1000}), tokenOf('usd', {amount: -400})]
  const bank = new DisplayedProject({id: 'bank', name: 'bank', chain: 'eth'}, [
    positionOf('pool', [], {asset_token_list}),
  ])
  const related = relatedProjects({'0xa': {portfolios: [bank]}}, OWN, {_tokenId: 'usd', chain: 'eth'})
  expect(related).toMatchObject([{amount: 600}])
})

it('counts a position in debt in full for one address, and as nothing for several', () => {
  // Alone, the address has 10 - 25 = -15. Among several, the position of -25 counts as 0, which
  // leaves 10.
  const inDebt = project('bank', [10, -25])
  const map = {
    '0xa': {portfolios: [inDebt]},
    '0xb': {portfolios: [project('bank', [40])]},
    '0xc': {portfolios: [project('bank', [7], 'bsc')]},
    '0xwatched': {portfolios: [project('bank', [99])]},
  }
  expect(sectionOfOne(account('0xA'), inDebt).totalUsdValue.toNumber()).toBe(-15)
  const sections = sectionsOfAll(map, OWN, inDebt)
  expect(sections.map(({account, totalUsdValue}) => `${account.address} ${totalUsdValue}`)).toEqual([
    '0xB 40',
    '0xA 10',
  ])
})

it('gives each holder of an NFT its own count, and shows one that nobody holds alone', () => {
  const holding = (amount: number, contract_id = '0xart') => ({
    nfts: tagNfts([nftOf('1', {amount, contract_id})], settingsOf()),
  })
  const map = {'0xc': holding(3), '0xb': holding(2, '0xother'), '0xa': holding(1)}
  const cards = nftHoldings(map, OWN, nftOf('1')).map(({account, nft}) => `${account?.address} ${nft.amount}`)
  // Both keyrings of 0xA get a card, unlike in tokenHoldings, because nothing is summed here. 0xB
  // has the same id in another contract and is left out.
  expect(cards).toEqual(['0xA 1', '0xA 1', '0xC 3'])
  expect(nftHoldings(map, OWN, nftOf('2'))).toEqual([{nft: nftOf('2')}])
})
