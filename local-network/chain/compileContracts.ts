/*
 * Turns the Solidity files of one folder into ABIs and bytecode that are looked up by contract
 * name. The sources are hashed together with the versions of the compiler and of the OpenZeppelin
 * library, and that hash names a JSON file in the cache folder. The compiler runs only when no
 * such file exists; either way the result is read back from the file. Permit2 is merged in after
 * that, from its stored code, so it is neither compiled nor cached.
 */
import {createHash} from 'node:crypto'
import {existsSync, readdirSync, readFileSync} from 'node:fs'
import {createRequire} from 'node:module'
import {join} from 'node:path'
import {fileURLToPath} from 'node:url'
import {type Abi, type Hex, toFunctionSelector} from 'viem'
import {writeWhole} from '../../scripts/writeWhole'
import {permit2Abi} from './abis'

const SOURCES = fileURLToPath(new URL('../contracts', import.meta.url))
const CACHE = fileURLToPath(new URL('../../.local/contracts', import.meta.url))
/**
 * An ES module has no `require` of its own. This one reads package versions and resolves Solidity
 * imports the way Node finds packages.
 */
const require = createRequire(import.meta.url)

/** Uniswap's own contract, as @uniswap/v4-periphery 1.0.3 has it compiled. It is placed at its address, never created. */
const PERMIT2: Contract = {
  abi: permit2Abi,
  creation: '0x',
  deployed: `0x${readFileSync(join(SOURCES, 'permit2', 'code.hex'), 'utf8').trim()}`,
}

export interface Contract {
  abi: Abi
  /** Code that creates the contract, before its constructor's arguments. */
  creation: Hex
  /** Code that the contract then has on the chain. */
  deployed: Hex
}

export interface Contracts {
  /** Changes with the sources: what was deployed from others does not fit. */
  version: string
  get(name: string): Contract
  /** Names of all their functions, by selector. */
  functionNames: ReadonlyMap<string, string>
}

/** Compiles the Solidity sources, or reads what was compiled from the same sources before. */
export async function compileContracts(): Promise<Contracts> {
  const sources = readSources()
  const version = hashOf(sources)
  const cached = join(CACHE, `${version}.json`)
  if (!existsSync(cached)) writeWhole(cached, await compile(sources))
  const contracts: Record<string, Contract> = {...JSON.parse(readFileSync(cached, 'utf8')), Permit2: PERMIT2}
  return {
    version,
    functionNames: new Map(
      Object.values(contracts).flatMap(({abi}) =>
        abi.flatMap(item => (item.type === 'function' ? [[toFunctionSelector(item), item.name] as const] : [])),
      ),
    ),
    get(name) {
      const contract = contracts[name]
      if (!contract) throw new Error(`no contract is called ${name}`)
      return contract
    },
  }
}

type Sources = Record<string, {content: string}>

function readSources(): Sources {
  // Only the folder itself is searched, not its subfolders. The bare file name becomes the key
  // under which the compiler reports a file's contracts, and `compile` relies on that.
  const files = readdirSync(SOURCES).filter(file => file.endsWith('.sol'))
  return Object.fromEntries(files.map(file => [file, {content: readFileSync(join(SOURCES, file), 'utf8')}]))
}

/**
 * The versions count too, because another compiler or library can make other bytecode from
 * unchanged sources. The first 16 hex digits are kept, which is 64 bits.
 */
function hashOf(sources: Sources) {
  const compiler: string = require('solc/package.json').version
  const library: string = require('@openzeppelin/contracts/package.json').version
  return createHash('sha256')
    .update(JSON.stringify([compiler, library, sources]))
    .digest('hex')
    .slice(0, 16)
}

interface Output {
  errors?: {severity: string; formattedMessage: string}[]
  contracts?: Record<string, Record<string, {abi: Abi; evm: Record<'bytecode' | 'deployedBytecode', {object: string}>}>>
}

async function compile(sources: Sources): Promise<Record<string, Contract>> {
  // Imported here and not at the top, so that a start with a filled cache does not load the
  // compiler.
  const {default: solc} = await import('solc')
  const settings = {
    optimizer: {enabled: true},
    outputSelection: {'*': {'*': ['abi', 'evm.bytecode.object', 'evm.deployedBytecode.object']}},
  }
  // Called by solc for imports that are not among `sources`. It has to answer synchronously.
  const readImport = (path: string) => ({contents: readFileSync(require.resolve(path), 'utf8')})
  const input = JSON.stringify({language: 'Solidity', sources, settings})
  const output: Output = JSON.parse(solc.compile(input, {import: readImport}))
  // Warnings arrive in the same list and do not stop anything. An error throws before `writeWhole`
  // is called, so a failed compilation leaves no cache file behind.
  const errors = output.errors?.filter(error => error.severity === 'error') ?? []
  if (errors.length) throw new Error(errors.map(error => error.formattedMessage).join('\n'))

  // The output also holds contracts from imported files; only those of our own files are kept.
  // Names lose their file here, so two contracts of one name would overwrite each other.
  const own = Object.keys(sources).flatMap(file => Object.entries(output.contracts?.[file] ?? {}))
  return Object.fromEntries(
    own.map(([name, {abi, evm}]) => [
      name,
      {abi, creation: `0x${evm.bytecode.object}`, deployed: `0x${evm.deployedBytecode.object}`},
    ]),
  )
}
