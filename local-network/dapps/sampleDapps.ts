/** A sample dapp, and what the remote API has heard about it. */
export interface SampleDapp {
  name: string
  /** Its script, in the folder of pages. */
  page: string
  popularity: 'high' | 'medium' | 'low' | 'very_low'
  /** Collections of sites that list it. */
  listedBy: readonly string[]
  /** The remote API's names of its chains, the most used first. */
  chains: readonly string[]
  isPhishing: boolean
}

export const SAMPLE_DAPPS: readonly SampleDapp[] = [
  {
    name: 'Sample Shop',
    page: 'shop.ts',
    popularity: 'high',
    listedBy: ['Dapp Atlas', 'Chain Guide', 'Token Times'],
    chains: ['eth', 'bsc'],
    isPhishing: false,
  },
  {
    name: 'Sample Club',
    page: 'club.ts',
    popularity: 'medium',
    listedBy: ['Dapp Atlas'],
    chains: ['bsc', 'eth'],
    isPhishing: false,
  },
  {name: 'Sample Airdrop', page: 'airdrop.ts', popularity: 'very_low', listedBy: [], chains: ['eth'], isPhishing: true},
]

/** Whether the words are a part of the dapp's name or address. */
export function matchesSearch({name, url}: SampleDapp & {url: string}, words: string): boolean {
  return `${name} ${url}`.toLowerCase().includes(words.trim().toLowerCase())
}
