/*
 * Plays a wallet for the sample dapps: it reviews each signing request with the app's own
 * explaining code and rules, then signs regardless. The page calls request, a handler has the API
 * parse the content, review stores the findings, and only then does the account sign or send.
 * press runs one button of the page and joins the stored review with the button's result.
 */
import {createPublicClient, type Hex, hexToString, http, toHex} from 'viem'
import {type ActionRequest, makeExplainActions} from '@/core/actions/makeExplainActions'
import {SITE_RULES} from '@/core/actions/security/findingKey'
import type {TypedData} from '@/core/actions/typedData'
import type {RemoteAction} from '@/core/foundation/api/records/actions'
import type {PreExecResult} from '@/core/foundation/api/records/transactions'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {defaultRules} from '@/core/securityEngine/defaultRules'
import {Engine} from '@/core/securityEngine/Engine'
import {EMPTY_USER_DATA} from '@/core/securityEngine/SecurityEngineService'
import {startVisit, type Visit} from '../dapps/pages/buttons/Visit'
import type {LocalNetwork} from '../startLocalNetwork'
import {connect, newAccount, submitTx} from './wallet'

/** What the wallet learned about a request before it signed. */
interface Review {
  action: RemoteAction | null
  /** Ids of the rules that found something wrong with the request itself, whichever site sent it. */
  alerts: string[]
  /**
   * Filled for transactions only, as typedData is for typed data only.
   */
  preExec?: PreExecResult
  typedData?: TypedData
}

/** A new account on Ethereum that visits a dapp. It reviews each request as the app does, and then signs it anyway. */
export function visitDapp({apiUrl, rpcUrls}: LocalNetwork, origin: string) {
  const api = connect(apiUrl)
  const node = createPublicClient({transport: http(rpcUrls[1]), pollingInterval: 10})
  const account = newAccount()
  const sender = account.address
  const engine = new Engine(defaultRules, api)
  const explain = makeExplainActions({
    walletProvider: {
      // This wallet knows no other address and has no whitelist or pending transactions, so
      // findings do not depend on a user's history.
      hasPrivateKeyInWallet: async () => false,
      hasAddress: async () => false,
      getWhitelist: () => [],
      isWhitelistEnabled: () => false,
      getPendingTxsByNonce: () => [],
      ALIAS_ADDRESS: {},
    },
    apiProviderOf: () => api,
    getCexInfo: async () => undefined,
  })
  // Filled by review and emptied by press, one entry for a button that asks once.
  const reviews: Review[] = []

  async function review(request: ActionRequest, details: Partial<Review> = {}) {
    // One request can explain into several actions; the rules run on each of them, with no user
    // settings.
    const runs = (await explain(request)).map(({context}) => engine.run({...context, userData: EMPTY_USER_DATA}))
    const findings = (await Promise.all(runs))
      .flat()
      .filter(({id, level}) => level !== 'safe' && !SITE_RULES.includes(id))
    // Sorted, so tests can compare the ids whatever order the actions came in.
    reviews.push({...details, action: request.reply.action, alerts: findings.map(({id}) => id).sort()})
  }

  // The parameter type never lets handlers with different parameters share one record.
  const answers: Record<string, (params: never) => unknown> = {
    eth_accounts: () => [sender],
    // The API gets readable text, but the raw bytes are signed, because decoding may not be
    // reversible for every input.
    personal_sign: async ([raw]: [Hex]) => {
      const reply = await api.parseText({text: hexToString(raw), origin, address: sender})
      await review({type: 'text', sender, origin, reply})
      return account.signMessage({message: {raw}})
    },
    eth_signTypedData_v4: async ([, json]: [Hex, string]) => {
      const typedData = JSON.parse(json)
      const reply = await api.parseCommon({typed_data: typedData, origin, user_addr: sender})
      await review({type: 'typed_data', sender, origin, reply, typedData}, {typedData})
      return account.signTypedData(typedData)
    },
    // The page's from is dropped: the account's own address is used throughout.
    eth_sendTransaction: async ([{from: _, value = '0x0', ...call}]: [
      {from: Hex; to?: Hex; value?: Hex; data?: Hex},
    ]) => {
      // Counts mined transactions, which is enough because each sending below waits for its
      // receipt. The same nonce goes into the reviewed and the signed transaction.
      const nonce = await node.getTransactionCount({address: sender})
      const tx = {...call, value, from: sender, chainId: 1, nonce: toHex(nonce)}
      const [preExec, reply] = await Promise.all([
        api.preExecTx({tx, origin, address: sender}),
        api.parseTx({chainId: 'eth', tx, origin, addr: sender}),
      ])
      await review({type: 'transaction', sender, reply, tx, chain: CHAINS.ETH, preExec}, {preExec})
      const {hash} = await submitTx(api, account, {...call, value: BigInt(value), nonce})
      // The page gets the hash only after mining, so what it reads next already shows the effect.
      await node.waitForTransactionReceipt({hash})
      return hash
    },
  }
  // Methods without a handler, such as plain reads, go to the Ethereum node through the API.
  const request = async ({method, params}: {method: string; params: never}) =>
    answers[method]?.(params) ?? api.ethRpc('eth', {method, params})
  const visit = startVisit({request}, {origin, apiUrl})

  return {
    account,
    /** Gives the review, and what the page received. */
    async press(button: (visit: Visit) => Promise<Hex>) {
      // The button must finish first, since its review is stored along the way.
      const result = await button(visit)
      const last = reviews.pop()
      if (!last) throw new Error('the button asked for no signature')
      return {...last, result}
    },
  }
}
