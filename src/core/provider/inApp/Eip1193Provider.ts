/** The standard interface (EIP-1193), which EVM libraries wrap. */
export interface Eip1193Provider {
  request(call: {method: string; params?: unknown}): Promise<unknown>
}
