/*
 * Times how long it takes to build approval lists and search them for four keywords, with 2,000
 * approvals against 200. The sample tokens, NFTs and spenders are made once per size, outside the
 * timed function.
 */
import {searchApprovals} from '@/core/revoke/approvals/ApprovalIndex'
import {approvedNft, approvedToken, listsOf, sampleSpender} from '@/core/revoke/approvals/sampleApprovals'
import {ratioOfMedians} from './support/ratioOfMedians'

export const name = 'building and searching 2,000 approvals / 200'
export const limit = 20

const LEVELS = ['danger', 'warning', 'safe', 'safe', 'safe', 'safe', 'safe']

export async function run(): Promise<number> {
  return ratioOfMedians({measured: workOn(2000), against: workOn(200), rounds: 41})
}

/** A fifth are NFTs and each token has two spenders. The number of spenders grows with the list. */
function workOn(count: number) {
  const spender = (index: number) => {
    // The prime 7919 shares no factor with the number of spenders, so neighbouring indexes get
    // different ones. With 1,000 spenders, index 1 gives 919 and index 2 gives 838. Level, spent
    // value and protocol follow from this number, so a spender keeps them wherever it appears.
    const number = (index * 7919) % (count / 2)
    return sampleSpender(`0x${number.toString(16).padStart(40, '0')}`, {
      risk_level: LEVELS[number % LEVELS.length],
      value: index % 97,
      spend_usd_value: (number * 104_729) % 1_000_000,
      protocol: {name: `Protocol ${number}`, logo_url: '', chain: 'eth'},
    })
  }
  // For 2,000 approvals: 800 tokens with two spenders each make 1,600, and the 400 NFTs below make
  // the rest.
  const tokens = Array.from({length: count * 0.4}, (_, index) =>
    approvedToken(`0x${index}`, [spender(2 * index), spender(2 * index + 1)], index % 3 ? 'eth' : 'bsc'),
  )
  const nfts = Array.from({length: count * 0.2}, (_, index) =>
    approvedNft(`0xc${index % 9}`, `${index}`, spender(index)),
  )

  return () => {
    // Built anew in each round, because building is part of what is measured.
    const lists = listsOf(tokens, nfts)
    return ['p', 'protocol 1', 'bsc', 'nothing'].map(keyword => searchApprovals(lists, keyword))
  }
}
