/*
 * Times the tagging of ten token lists and their combination into one, once with 1,000 tokens in
 * each list and once with 100. The lists and settings are made beforehand, so that only the app's
 * own work is timed. Ten times the input should cost about ten times the time if the work grows in
 * line with it.
 */
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {combinedTokens} from '@/core/portfolio/multi/combineAssets'
import {buildTokenList} from '@/core/portfolio/tokens/walletTokens'
import {ratioOfMedians} from './support/ratioOfMedians'

export const name = 'tagging and combining ten addresses of 1,000 tokens / ten of 100'
export const limit = 15

export async function run(): Promise<number> {
  const [measured, against] = [workOn(1000), workOn(100)]
  return ratioOfMedians({measured, against, rounds: 21})
}

/** Neighbouring addresses share half of their tokens, and the person's settings grow with the lists. */
function workOn(count: number) {
  const lists = Array.from({length: 10}, (_, owner) =>
    Array.from({length: count}, (_, index) => {
      // With 100 tokens, the first owner holds 0 to 99 and the second 50 to 149, so ten owners
      // hold 550 different tokens.
      const number = (owner * count) / 2 + index
      const chain = number % 2 ? 'eth' : 'bsc'
      return tokenOf(`0x${number}`, {
        chain,
        amount: 1.5 + index,
        price: 1000 / (1 + index) ** 2,
        is_core: number % 3 > 0,
      })
    }),
  )
  const everyTenth = (first: number) =>
    Array.from({length: count / 10}, (_, index) => ({chainId: 'eth', tokenId: `0x${first + index * 10}`}))
  const settings = {pinedQueue: everyTenth(1), foldTokens: everyTenth(3), unfoldTokens: everyTenth(5)}

  return () => {
    const entries = lists.map((items, owner) => [`0x${owner}`, {tokens: buildTokenList(items, settings)}])
    return combinedTokens(Object.fromEntries(entries), settings)
  }
}
