/*
 * Reads a Safe's contract through `eth_call` and holds the service client for the same network.
 * Contract reads share `call`, which encodes the question, asks at the latest block and returns
 * the object that `decodeFunctionResult` takes as it stands. The version has to be known before a
 * client exists, so `getSafeVersion` is static and its result goes into the constructor. Owners,
 * threshold and nonce are asked anew each time.
 */
import {decodeFunctionResult, encodeFunctionData, isHex, parseAbi} from 'viem/utils'
import type {Eip1193Provider} from '@/core/provider/inApp/Eip1193Provider'
import {t} from '@/i18n'
import {SafeApiKit} from './SafeApiKit'
import type {SafeBasicInfo, SafeIdentity} from './safeRecords'

const SAFE_READS = parseAbi([
  'function VERSION() view returns (string)',
  'function getOwners() view returns (address[])',
  'function getThreshold() view returns (uint256)',
  'function nonce() view returns (uint256)',
])

type Read = (typeof SAFE_READS)[number]['name']

/** One Safe on one network: its contract, and its queue at the service. */
export class SafeClient implements SafeIdentity {
  readonly chainId: number
  readonly apiKit: SafeApiKit

  constructor(
    readonly safeAddress: string,
    readonly safeVersion: string,
    private readonly provider: Eip1193Provider,
    networkId: string,
  ) {
    // The hashes need a number, the service client takes the text: '137' becomes 137 here.
    this.chainId = Number(networkId)
    this.apiKit = new SafeApiKit(networkId)
  }

  get identity(): SafeIdentity {
    const {safeAddress, safeVersion, chainId} = this
    return {safeAddress, safeVersion, chainId}
  }

  /** Fails when no Safe answers at the address. */
  static async getSafeVersion({address, provider}: {address: string; provider: Eip1193Provider}): Promise<string> {
    return decodeFunctionResult(await call(provider, address, 'VERSION'))
  }

  async getOwners(): Promise<readonly string[]> {
    return decodeFunctionResult(await call(this.provider, this.safeAddress, 'getOwners'))
  }

  async getThreshold(): Promise<number> {
    // A uint256 decodes to a bigint; as a number it stays exact up to 2^53 - 1.
    return Number(decodeFunctionResult(await call(this.provider, this.safeAddress, 'getThreshold')))
  }

  async getNonce(): Promise<number> {
    return Number(decodeFunctionResult(await call(this.provider, this.safeAddress, 'nonce')))
  }

  async getBasicSafeInfo(): Promise<SafeBasicInfo> {
    // One failed read fails the whole info. The version is the one given at construction, not read
    // again.
    const [nonce, threshold, owners] = await Promise.all([this.getNonce(), this.getThreshold(), this.getOwners()])
    return {address: this.safeAddress, nonce, threshold, owners, version: this.safeVersion}
  }

  async getPendingTransactions() {
    return this.apiKit.getPendingTransactions(this.safeAddress, await this.getNonce())
  }
}

/** Gives the answer with all that is needed to decode it. */
async function call<Name extends Read>(provider: Eip1193Provider, to: string, functionName: Name) {
  const question = encodeFunctionData<typeof SAFE_READS, Read>({abi: SAFE_READS, functionName})
  const data = await provider.request({method: 'eth_call', params: [{to, data: question}, 'latest']})
  // A call to an address without code succeeds with '0x', so the empty answer must be caught
  // before decoding.
  if (!isHex(data) || data === '0x') throw new Error(t('background.error.noSafeAnswers', {address: to}))
  return {abi: SAFE_READS, functionName, data}
}
