/*
 * Creates a Safe with the same address on several local chains and recognises one by its storage.
 * createSafe checks the wish and draws one salt, then deploy works on all chains in parallel: it
 * places the published contracts, learns the address from a simulation, sends the creation and
 * adds the funds. The addresses agree because each chain gets the same factory, singleton, setup
 * data and salt.
 */
import {randomBytes} from 'node:crypto'
import {readFile} from 'node:fs/promises'
import {createRequire} from 'node:module'
import {type Address, bytesToBigInt, encodeFunctionData, pad, parseAbi, parseEther, parseUnits, zeroAddress} from 'viem'
import {ApiError} from '../api/ApiError'
import {TOKENS} from '../chain/catalog'
import type {LocalChain} from '../chain/LocalChain'
import {lowerCase} from '../chain/lowerCase'
import {CONTRACTS} from '../chain/operator'

interface Published {
  /** In the package's folder of built contracts. */
  file: string
  /**
   * Written in lower case, because isSafe compares it as text with a storage value.
   */
  address: Address
}

interface Release {
  npmPackage: string
  singleton: Published
  factory: Published
  handler: Published
}

const HANDLER = 'handler/CompatibilityFallbackHandler.sol/CompatibilityFallbackHandler.json'

/** Safe's own contracts, at the addresses that they have on the real chains. */
const RELEASES: Partial<Record<string, Release>> = {
  '1.3.0': {
    npmPackage: '@gnosis.pm/safe-contracts',
    singleton: {file: 'GnosisSafe.sol/GnosisSafe.json', address: '0xd9db270c1b5e3bd161e8c8503c55ceabee709552'},
    factory: {
      file: 'proxies/GnosisSafeProxyFactory.sol/GnosisSafeProxyFactory.json',
      address: '0xa6b71e26c5e0845f74c812102ca7114b6a896ab2',
    },
    handler: {file: HANDLER, address: '0xf48f2b2d2a534e402487b3ee7c18c33aec0fe5e4'},
  },
  '1.4.1': {
    npmPackage: '@safe-global/safe-contracts',
    singleton: {file: 'Safe.sol/Safe.json', address: '0x41675c099f32341bf84bfc5382af534df5c7461a'},
    factory: {
      file: 'proxies/SafeProxyFactory.sol/SafeProxyFactory.json',
      address: '0x4e1dcf7ad4e460cfd30791ccc4f9c8a4f820ec67',
    },
    handler: {file: HANDLER, address: '0xfd0732dc9e303f09fcef3a7388ad10a83459ec99'},
  },
}

/**
 * Oldest first, in the order of the keys above; the page's list of versions relies on this.
 */
export const SAFE_VERSIONS = Object.keys(RELEASES)

const abi = parseAbi([
  'function setup(address[], uint256, address, bytes, address, address, uint256, address)',
  'function createProxyWithNonce(address, bytes, uint256) returns (address)',
])

const GIFT = {coins: parseEther('5'), dollars: parseUnits('2000', TOKENS.dollar.decimals)}

/** Each Safe names the contract whose code it runs in its first slot. */
export async function isSafe({client}: LocalChain, address: Address): Promise<boolean> {
  // The slot holds 32 bytes, so the 20-byte singleton address is padded on the left before the
  // comparison. An account without storage matches no release.
  const singleton = await client.getStorageAt({address, slot: '0x0'})
  return Object.values(RELEASES).some(release => release && singleton === pad(release.singleton.address))
}

export interface SafeWish {
  owners: readonly Address[]
  threshold: number
  version: string
}

/** Makes a Safe with some play money in it, at one and the same address on all these chains. */
export async function createSafe(chains: readonly LocalChain[], wish: SafeWish): Promise<Address> {
  const {owners, threshold, version} = wish
  const release = RELEASES[version]
  if (!release) throw new ApiError(`the version must be ${SAFE_VERSIONS.join(' or ')}`)
  // Compares texts, so callers must pass all owners in one spelling.
  if (new Set(owners).size < owners.length) throw new ApiError('an owner is named twice')
  // Also refuses NaN and fractions. With no owners every threshold is refused, since it would have
  // to be at least 1 and at most 0.
  if (!Number.isInteger(threshold) || threshold < 1 || threshold > owners.length) {
    throw new ApiError('the threshold must lie between 1 and the number of owners')
  }
  // Drawn once for all chains: a salt for each chain would lead to different addresses.
  const salt = bytesToBigInt(randomBytes(16))
  const [address] = await Promise.all(chains.map(chain => deploy(chain, release, wish, salt)))
  // Reached when the list of chains is empty, as there is then no first address.
  if (!address) throw new ApiError('a Safe needs a chain')
  return address
}

async function deploy(chain: LocalChain, release: Release, {owners, threshold}: SafeWish, salt: bigint) {
  const {singleton, factory, handler} = release
  // Must come first, because the simulation below calls the factory's code.
  await placeContracts(chain, release)
  // This data is part of what determines the address, so it must not vary between chains. It names
  // no module call and no payment, only the owners, the threshold and the fallback handler.
  const setup = encodeFunctionData({
    abi,
    functionName: 'setup',
    args: [owners, BigInt(threshold), zeroAddress, '0x', handler.address, zeroAddress, 0n, zeroAddress],
  })
  const creation = {abi, functionName: 'createProxyWithNonce', args: [singleton.address, setup, salt]} as const
  // A sent transaction gives no return value, so the address comes from simulating the same call.
  // It has to happen before the sending, since a second creation with the same salt would fail.
  const {result: address} = await chain.client.simulateContract({...creation, address: factory.address})
  await chain.sendAll([{to: factory.address, data: encodeFunctionData(creation)}])
  await Promise.all([chain.fund(address, GIFT.coins), chain.fund(address, GIFT.dollars, CONTRACTS.dollar)])
  return lowerCase(address)
}

/** Only when a Safe is asked for: a chain without one starts as fast as ever. */
async function placeContracts({client}: LocalChain, {npmPackage, singleton, factory, handler}: Release) {
  // An ES module has no require of its own; this one finds the installed package from here.
  const {resolve} = createRequire(import.meta.url)
  for (const {file, address} of [singleton, factory, handler]) {
    const built = JSON.parse(await readFile(resolve(`${npmPackage}/build/artifacts/contracts/${file}`), 'utf8'))
    // Sets the runtime code directly, so no constructor runs. Doing it again for the next Safe
    // just writes the same code.
    await client.setCode({address, bytecode: built.deployedBytecode})
  }
}
