import {BigNumber} from 'bignumber.js'
import {getAddress} from 'viem/utils'
import type {KeyringAccount} from '@/core/accounts/Account'
import {getCustomTestnetNonce} from '@/core/chains/apiCustomTestnet'
import {customTestnetService, preferenceService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import type {Chain} from '@/core/foundation/chains/Chain'
import {gasMarketV2} from '@/core/provider/apiProvider'
import {supports1559, toGasChange} from '../fees'
import type {TxParams} from '../normalizeTxParams'
import type {RecommendedGas} from '../recommendGas'
import {getNativeTokenBalance, getRecommendNonce} from '../senderOnChain'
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

/**
 * Balance, nonce and starting fee on an integrated chain. The gas limit follows from the pre-execution. What is signed
 * without a sheet does not start with the person's last choice: they would not notice an old custom price.
 */
export async function prepareTx(tx: TxToPrepare, {ignoresLastChoice = false} = {}): Promise<TxDraft> {
  const {request, chain, account} = tx
  const lastChoice = ignoresLastChoice ? undefined : preferenceService.getLastTimeGasSelection(chain.id)
  const {level, customPrice} = startingGas(request, lastChoice)
  const onChain = {chainId: chain.id, account}

  async function readNonceAndMarket() {
    const recommendNonce = await getRecommendNonce({...onChain, tx: request})
    const gasPrice = request.gasPrice || request.maxFeePerGas
    const tx = {...request, chainId: chain.id, gasPrice, nonce: startingNonce(request, recommendNonce)}
    const market = await gasMarketV2({chain, tx, customGas: customPrice || undefined}, account)
    // The market tells how long that price will take, and not another price.
    const gasList = market.map(gas => (gas.level === 'custom' ? {...gas, price: customPrice} : gas))
    return {recommendNonce, gasList}
  }

  const [nativeTokenBalance, coinPrice, found] = await Promise.all([
    getNativeTokenBalance({...onChain, address: account.address}),
    readCoinPrice(chain, account),
    readNonceAndMarket(),
  ])
  const is1559 = supports1559(chain, account.type)
  return newDraft({request, chain, is1559, nativeTokenBalance, coinPrice, ...found}, level)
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
  const [token, nonce, gasList, gas] = await Promise.all([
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
    recommendNonce: toQuantity(nonce),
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
  'request' | 'chain' | 'is1559' | 'nativeTokenBalance' | 'coinPrice' | 'recommendNonce' | 'gasList'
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
