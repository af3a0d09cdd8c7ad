import {ScreenLeftError} from './navigation/whileHere'

/** An error as pages expect it: EIP-1193 and JSON-RPC tell errors apart by number. */
export class ProviderError extends Error {
  override name = 'ProviderError'

  constructor(
    readonly code: number,
    message: string,
    readonly data?: unknown,
  ) {
    super(message)
  }
}

export function userRejectedError(message = 'User rejected the request.'): ProviderError {
  return new ProviderError(4001, message)
}

export function isUserRejection(error: unknown): boolean {
  return error instanceof ProviderError && error.code === 4001
}

/** For the `catch` of a request: who refused it, or left before it opened, needs no message. Other failures go on. */
export function ignoreUserRejection(error: unknown): undefined {
  if (!isUserRejection(error) && !(error instanceof ScreenLeftError)) throw error
}

export function internalError(message: string): ProviderError {
  return new ProviderError(-32603, message)
}

/** The page may not see the account. */
export function unauthorizedError(): ProviderError {
  return new ProviderError(4100, 'The requested account and/or method has not been authorized by the user.')
}

export function invalidParamsError(message: string): ProviderError {
  return new ProviderError(-32602, message)
}

export function methodNotFoundError(message: string, data?: unknown): ProviderError {
  return new ProviderError(-32601, message, data)
}

/** The same thing is being asked of the person already. */
export function resourceNotFoundError(message: string): ProviderError {
  return new ProviderError(-32001, message)
}

export function limitExceededError(message: string): ProviderError {
  return new ProviderError(-32005, message)
}
