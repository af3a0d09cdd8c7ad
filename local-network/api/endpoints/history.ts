/*
 * Builds the transaction history of an address from the recorded activity of the chains, and
 * counts what still waits in their transaction pools. Both history routes read a page in the same
 * way and differ in the default page size and in how they key the tokens that the page mentions.
 * Paging goes by time: a caller passes the time of the last item it has and gets what came before.
 */
import type {AllTxHistory, TxHistoryItem, TxHistoryPage} from '@/core/foundation/api/records/history'
import type {Arguments} from '../Arguments'
import type {Endpoints} from '../Endpoint'
import {CATEGORIES, historyItem, projectsOf, tokensOf} from '../historyItem'
import {findChains, findOwner, type World} from '../World'

export function historyEndpoints(world: World): Endpoints {
  return {
    'GET /v1/user/history_list': async (args): Promise<TxHistoryPage> => {
      const {tokens, ...page} = await readPage(world, args, 20)
      return {...page, token_dict: Object.fromEntries(tokens.map(token => [token.id, token]))}
    },
    // A long job: callers ask again until there is a result. Here it is ready at once.
    'GET /v1/user/history_all_list': async (args): Promise<{result: {data: AllTxHistory}}> => {
      const {tokens, ...page} = await readPage(world, args, 2000)
      // The chain is part of the key, so tokens with the same id on two chains stay apart: token
      // 0xab on chain eth is found under eth_token:0xab.
      const dictionary = Object.fromEntries(tokens.map(token => [`${token.chain}_token:${token.id}`, token]))
      return {result: {data: {...page, token_uuid_dict: dictionary}}}
    },
    'GET /v1/wallet/pending_tx_count': async args => {
      const owner = args.address('user_addr')
      const counts = await Promise.all(
        world.chains.map(async ({client}) => {
          // The pool groups transactions by sender and then by nonce, so counting the keys of a
          // sender counts its transactions. Queued ones, which wait for an earlier nonce, count
          // too.
          const {pending, queued} = await client.getTxpoolContent()
          return [pending, queued].flatMap(pool =>
            Object.entries(pool).flatMap(([from, sent]) => (from.toLowerCase() === owner ? Object.keys(sent) : [])),
          ).length
        }),
      )
      return {total_count: counts.reduce((sum, count) => sum + count, 0)}
    },
  }
}

/** Newest first, from before the start time if there is one. */
async function readPage(world: World, args: Arguments, defaultCount: number) {
  const owner = await findOwner(world, args)
  // A start time of zero means the same as none: everything lies before infinity.
  const before = args.number('start_time', 0) || Number.POSITIVE_INFINITY
  const tokenId = args.optionalText('token_id')?.toLowerCase()
  const lists = await Promise.all(
    findChains(world, args).map(async chain => {
      const activities = await chain.activity.of(owner)
      const earlier = activities.filter(({time}) => time < before)
      // The filter has made a new array, so reversing in place leaves the chain's own list alone.
      // The order matters for equal times, which the stable sort below keeps as they come.
      return earlier.reverse().map(activity => ({chain, activity}))
    }),
  )
  const entries = lists.flat().sort((one, other) => other.activity.time - one.activity.time)
  // Whether an entry concerns a token shows only in its finished item, so all entries are
  // described before the filter and the cut.
  const items = await Promise.all(
    entries.map(async ({chain, activity}) => ({
      chain,
      activity,
      item: await historyItem(world, chain, owner, activity),
    })),
  )
  const wanted = items.filter(({item}) => !tokenId || concerns(item, tokenId))
  const page = takeWholeSeconds(wanted, args.number('page_count', defaultCount))
  return {
    history_list: page.map(({item}) => item),
    project_dict: projectsOf(world),
    cate_dict: CATEGORIES,
    tokens: (await Promise.all(page.map(({chain, activity}) => tokensOf(world, chain, activity)))).flat(),
  }
}

/**
 * An approval of the token counts as well as a transfer. The id must already be in lowercase.
 */
const concerns = ({sends, receives, token_approve}: TxHistoryItem, tokenId: string) =>
  [...sends, ...receives, ...(token_approve ? [token_approve] : [])].some(({token_id}) => token_id === tokenId)

/** The next page starts before the last item's time: what happened in the same second must be on this one. */
function takeWholeSeconds<T extends {item: TxHistoryItem}>(entries: T[], count: number): T[] {
  // With count 2 and times 9, 8, 8, 5 the last item has time 8, so the third joins the page, and
  // the next page, from before 8, begins at 5. With fewer entries than the count there is no last
  // one and all are returned.
  const last = entries[count - 1]
  return last ? entries.filter(({item}, index) => index < count || item.time_at === last.item.time_at) : entries
}
