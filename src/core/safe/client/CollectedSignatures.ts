interface CollectedSignature {
  signer: string
  data: string
}

/** One signature for each owner, however the address is written. */
export class CollectedSignatures {
  readonly #bySigner = new Map<string, CollectedSignature>()

  get size(): number {
    return this.#bySigner.size
  }

  add(signer: string, data: string) {
    this.#bySigner.set(signer.toLowerCase(), {signer, data})
  }

  list(): CollectedSignature[] {
    return [...this.#bySigner.values()]
  }
}
