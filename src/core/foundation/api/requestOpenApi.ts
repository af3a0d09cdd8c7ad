import type {OpenApiService} from './OpenApiService'
import {openapi, testOpenapi} from './openapi'

type OpenApiTask<T> = (context: {openapi: OpenApiService; isTestnetTask?: boolean}) => Promise<T>

interface Answers<T> {
  mainnet: T
  /** Null when nobody asked for it. */
  testnet: T | null
}

interface MultipleNetsOptions<T> {
  needTestnetResult?: boolean
  /** Stand in for a request that failed. */
  fallbackValues: {mainnet: T; testnet: T}
}

interface Processed<T, Result> extends MultipleNetsOptions<T> {
  processResults(answers: Answers<T>): Result
}

/** Asks the remote APIs of both kinds of chain the same. Gives the mainnet's answer unless told otherwise. */
export function requestOpenApiMultipleNets<T, Result>(
  task: OpenApiTask<T>,
  options: Processed<T, Result>,
): Promise<Result>
export function requestOpenApiMultipleNets<T>(task: OpenApiTask<T>, options: MultipleNetsOptions<T>): Promise<T>
export async function requestOpenApiMultipleNets<T, Result>(
  task: OpenApiTask<T>,
  {needTestnetResult = false, processResults, fallbackValues}: MultipleNetsOptions<T> & Partial<Processed<T, Result>>,
): Promise<T | Result> {
  const [mainnet, testnet] = await Promise.all([
    task({openapi}).catch(() => fallbackValues.mainnet),
    needTestnetResult ? task({openapi: testOpenapi, isTestnetTask: true}).catch(() => fallbackValues.testnet) : null,
  ])
  return processResults ? processResults({mainnet, testnet}) : mainnet
}

export function requestOpenApiWithChainId<T>(task: OpenApiTask<T>, {isTestnet = false} = {}): Promise<T> {
  return task({openapi: isTestnet ? testOpenapi : openapi})
}
