import {BigNumber} from 'bignumber.js'
import {getAddress} from 'viem/utils'
import type {KeyringAccount} from '@/core/accounts/Account'
import {getCustomTestnetNonce} from '@/core/chains/apiCustomTestnet'
import {customTestnetService, preferenceService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import type {GasLevel} from '@/core/foundation/api/records/transactions'
import type {Chain} from '@/core/foundation/chains/Chain'
import {partition} from '@/core/foundation/lists'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {gasMarketV2} from '@/core/provider/apiProvider'
import {nextNonce} from '@/core/provider/transaction/recommendNonce'
import {supports1559, toGasChange} from '../fees'
import type {TxParams} from '../normalizeTxParams'
import type {RecommendedGas} from '../recommendGas'
import {getNativeTokenBalance, readNonce} from '../senderOnChain'
import {pickLevel, selectionToRemember, startingGas, withLeastTip} from '../startingGas'
import {toQuantity} from '../units'
import {withRecommendedGas} from './draftChanges'
import {type TxDraft, updatesNonce} from './TxDraft'

interface TxToPrepare {
  request: TxParams
  chain: Chain
  account: KeyringAccount
}

const TESTNET_GAS_WITHOUT_ESTIMATE = 2_000_000
const NO_ESTIMATE = {front_tx_count: 0, estimated_seconds: 0, priority_price: null}

/**
 * Balance, nonce and starting fee on an integrated chain. The gas limit follows from the pre-execution. What is signed
 * without a sheet does not start with the person's last choice: they would not notice an old custom price.
 */
export async function prepareTx(tx: TxToPrepare, {ignoresLastChoice = false} = {}): Promise<TxDraft> {
  const {request, chain, account} = tx
  const lastChoice = ignoresLastChoice ? undefined : preferenceService.getLastTimeGasSelection(chain.id)
  const {level, customPrice} = startingGas(request, lastChoice)
  const onChain = {chainId: chain.id, account}

  // The market looks at the call. It need not wait until the chain has told the nonce.
  const nonce = request.nonce || nextNonce({from: request.from, chainId: chain.id}, 0)
  const gasPrice = request.gasPrice || request.maxFeePerGas
  const priced = {...request, chainId: chain.id, gasPrice, nonce}

  const [nativeTokenBalance, coinPrice, senderNonce, market] = await Promise.all([
    getNativeTokenBalance({...onChain, address: account.address}),
    readCoinPrice(chain, account),
    readNonce({...onChain, tx: request}),
    readMarket({chain, tx: priced, customGas: customPrice || undefined}, account),
  ])
  const is1559 = supports1559(chain, account.type)
  const gasList = withCustomPrice(market, customPrice)
  return newDraft({request, chain, is1559, nativeTokenBalance, coinPrice, ...senderNonce, gasList}, level)
}

/** A Safe pays no gas itself, so it can do without prices. */
async function readMarket(query: Parameters<typeof gasMarketV2>[0], account: KeyringAccount): Promise<GasLevel[]> {
  if (account.type !== KEYRING_TYPE.GnosisKeyring) return gasMarketV2(query, account)
  const levels = await gasMarketV2(query, account).catch(() => [])
  return levels.length ? levels : [{...NO_ESTIMATE, level: 'normal', price: 0}]
}

/** The market only tells how long that price will take, and may not know. It never names another price. */
function withCustomPrice(market: readonly GasLevel[], price: number): GasLevel[] {
  const [[estimate = NO_ESTIMATE], levels] = partition(market, ({level}) => level === 'custom')
  return [...levels, {...estimate, level: 'custom', price}]
}

/** The simulation's price stands alone without it. */
async function readCoinPrice({serverId, nativeTokenAddress}: Chain, {address}: KeyringAccount): Promise<number> {
  const coin = await openapi.getToken(address, serverId, nativeTokenAddress).catch(() => undefined)
  return coin?.price ?? 0
}

/** On a network that a person added, its own node tells everything, the gas limit too. */
export async function prepareTestnetTx({request, chain, account}: TxToPrepare): Promise<TxDraft> {
  const {level, customPrice} = startingGas(request, preferenceService.getLastTimeGasSelection(chain.id))
  const sender = {chainId: chain.id, address: account.address}
  const [token, senderNonce, gasList, gas] = await Promise.all([
    customTestnetService.getToken(sender),
    getCustomTestnetNonce(sender),
    customTestnetService.getGasMarket({chainId: chain.id, custom: customPrice}),
    estimateOnTestnet({...sender, tx: request}),
  ])
  const known = {
    request: {...request, to: request.to && getAddress(request.to)},
    chain,
    is1559: false,
    nativeTokenBalance: toQuantity(token.rawAmount),
    coinPrice: 0,
    ...senderNonce,
    gasList,
  }
  return withRecommendedGas(newDraft(known, level), gas, {isFromApp: false})
}

/** To be called when the person signs. */
export function rememberGasChoice({request, chain, selectedGas}: TxDraft) {
  const selection = selectionToRemember(request, selectedGas)
  if (selection) preferenceService.updateLastTimeGasSelection(chain.id, selection)
}

/** A node gives no estimate for a call that would revert. The person may send it all the same. */
async function estimateOnTestnet(query: {chainId: number; address: string; tx: TxParams}): Promise<RecommendedGas> {
  const estimate = await customTestnetService.estimateGas(query).catch(() => undefined)
  const gas = new BigNumber(estimate ?? TESTNET_GAS_WITHOUT_ESTIMATE)
  return {needRatio: estimate !== undefined, gas, gasUsed: gas.toNumber()}
}

type Known = Pick<
  TxDraft,
  'request' | 'chain' | 'is1559' | 'nativeTokenBalance' | 'coinPrice' | 'recommendNonce' | 'mined' | 'gasList'
>

function newDraft(known: Known, level: string): TxDraft {
  const gasList = known.gasList.filter(({price}) => Number.isFinite(price) && price >= 0)
  return {
    ...known,
    gasList,
    selectedGas: withLeastTip(known.request, toGasChange(pickLevel(gasList, level))),
    nonce: startingNonce(known.request, known.recommendNonce),
    expectedNonce: known.recommendNonce,
    nonceChanged: false,
    gasLimit: '',
    recommendGasLimit: '',
    recommendGasLimitRatio: 1,
    gasUsed: 0,
    manuallyChangeGasLimit: false,
  }
}

function startingNonce(request: TxParams, recommendNonce: string): string {
  if (updatesNonce({request, nonceChanged: false})) return recommendNonce
  if (!request.nonce) throw new Error('A speed-up or cancellation needs the nonce of the pending transaction')
  return request.nonce
}
