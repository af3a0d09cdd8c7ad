/** How a page hears of a failure. */
export class ProviderRpcError extends Error {
  override name = 'ProviderRpcError'
  readonly code: number
  readonly data?: unknown

  constructor({code, message, data}: {code: number; message: string; data?: unknown}) {
    super(message)
    this.code = code
    if (data !== undefined) this.data = data
  }
}
